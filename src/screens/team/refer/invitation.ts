import { shareText, shareToWhatsApp } from '@/platform/share';
import { buildConfig, names, serverConfig } from '@/settings';
import { ME } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';

export type Channel = 'whatsapp';

/** Partners and staff recruit; everybody else invites friends to the app. */
export const recruits = (role: string | undefined) => isRoleGreaterOrEqual(role, 'POS');

export function getShareUrls(code?: string | null) {
  const referrer = `referrer=${encodeURIComponent(code ?? '')}`;
  return {
    APP: `${buildConfig.appStoreUrl}store/apps/details?id=${buildConfig.appStorePackage}&${referrer}`,
    WEB: `${serverConfig.webUrl}authentication/login?${referrer}`,
  };
}

const indented = (blanks: number, ...lines: string[]) => lines.map((line) => ' '.repeat(blanks) + line);

const forPartners = {
  title: '👋 Hi! Join as a POSP (Point of Sales Person) with ' + names.brand,
  lines: [
    ...indented(
      12,
      '💼 Sell insurance, loans & finance products through our platform.',
      '💰 Earn attractive commission + rewards on every policy or loan you close.',
      '✅ No joining fee | Free training | 100% digital process',
    ),
    '',
    ...indented(13, 'Click to join now ⬇\uFE0F'),
  ],
};

const greeting = `👋 Hi! I'm inviting you to explore ${names.brand} App`;
const forFriends = {
  title: greeting,
  lines: [
    ...indented(
      10,
      greeting,
      '⚡ Compare & apply for loans, insurance, credit cards & more',
      '💳 Pay bills, recharge, and manage your finances — all in one place.',
      '🎁 Get exclusive cashback & offers when you sign up with my code!',
      '✅ Quick | Secure | Trusted Finance Partner',
    ),
    '',
    ...indented(10, 'tap to join now ⬇\uFE0F'),
  ],
};

/** The invitation of the user who is signed in now, with the link on its last line. */
function getShareConfig(link: string) {
  const { title, lines } = recruits(ME()?.Role) ? forPartners : forFriends;
  return { title, message: ['', ...lines, ` ${link}`].join('\n') };
}

/** Through the share sheet, or straight to WhatsApp. A share that comes to nothing says nothing. */
export async function shareLink(link: string, channel?: Channel): Promise<void> {
  await (channel === 'whatsapp' ? shareToWhatsApp : shareText)(getShareConfig(link));
}
