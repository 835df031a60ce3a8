import { STORE } from '../data/banners';
import { hashPassword, isPassword } from '../engine/passwords';
import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call, Upload } from '../engine/rules';
import { asInput, asList, asText } from '../engine/values';
import { finishStage, openPartnerFile } from './partners';

const maxPicture = 3 * 1024 * 1024;
/** People know each other by name; what identifies them is for themselves, those above, and the back office. */
const mayLookInto = ({ UserId }: { UserId?: string | null }, call: Call) =>
  call.isMine(UserId) || call.reaches('Support');

const isOwn = ({ UserId }: { UserId?: string | null }, { me }: Call) => UserId === me.Id;
const isLive = ({ Status }: Rec<'User'>) => Status !== 'Deleted';

export default function account({ db, files, list, query, mutation, record, save, sessions }: Api) {
  const circles = new WeakMap<Call, Set<unknown>>();
  const people = ['OwnerId', 'TcallerId', 'ReferrerId'] as const;

  /** Those above the caller, and those who work on the same leads. */
  function acquaintancesOf(call: Call) {
    const above = new Set<unknown>([call.me.ReferrerId]);
    for (const id of above) above.add(db.get('User', id)?.ReferrerId);
    const shared = db.all('Lead').filter((lead) => people.some((column) => lead[column] === call.me.Id));
    return new Set([...above, ...shared.flatMap((lead) => people.map((column) => lead[column]))]);
  }

  /** The back office knows everybody; anybody else knows those below and the customers, too. */
  function isKnownTo({ Id, $advisorId }: Rec<'User'>, call: Call) {
    if (call.isMine(Id) || call.isMine($advisorId) || call.reaches('Accountant')) return true;
    const acquaintances = circles.get(call) ?? acquaintancesOf(call);
    circles.set(call, acquaintances);
    return acquaintances.has(Id);
  }

  const verdicts = ['PanStatus', 'AadhaarStatus', 'EducationStatus', 'BankStatus', 'Status', 'Reason'];
  record('Kyc', { see: mayLookInto, edit: isOwn, readOnly: ['UserId', ...verdicts] });
  record('Profile', { see: mayLookInto, edit: isOwn, readOnly: ['UserId', 'Status'] });
  record('UserFcm', { see: isOwn, edit: isOwn });
  record('User', {
    edit: ({ Id }, call) => Id === call.me.Id || call.reaches('Admin'),
    seeColumns: { Mobile: isKnownTo, Email: isKnownTo },
    writable: ['FullName', 'Email', 'Profile'],
    fields: { IsPasswordSet: (user) => Boolean(user.$password) },
    check({ Email }, _call, old) {
      const isSame = (user: Rec<'User'>) =>
        user.Id !== old?.Id && user.Email?.toLowerCase() === Email?.toLowerCase();
      if (Email && db.all('User').some(isSame)) refuse('ERR_DUP_EMAIL');
    },
  });

  list('Users', 'User', { where: (user, call) => isLive(user) && isKnownTo(user, call) });
  list('MyUsers', 'User', {
    where(user, call, { Filters }) {
      // Whoever asks for employees means the team, to which the caller does not belong.
      const teamOnly = asList(asInput(Filters).Conditions).includes('EmployeeId,!=');
      if (teamOnly && user.Id === call.me.Id) return false;
      return isLive(user) && call.isMine(user.Id);
    },
  });

  query('Me', (_args, { me }) => me);
  query('MyRoleInfo', (_args, { me }) => ({
    Role: me.Role,
    DispName: db.find('Role', { Name: me.Role })?.DispName,
    CustomRoleName: me.CustomRoleName,
    CustomRoleDispName: me.CustomRoleDispName,
  }));
  query('GetCarouselBannerAll', ({ CarouselName }) => {
    const cards = db.find('Carousel', { CarouselName: asText(CarouselName) });
    const withStore = (html: string) => html.replaceAll(STORE, files.addressOf('store/'));
    return cards && { ...cards, Html: withStore(cards.Html ?? ''), HtmlList: cards.HtmlList?.map(withStore) };
  });

  mutation('UpdateMyProfile', ({ Input: given, ProfileImg }, call) => {
    const { Id: _id, UserId: _userId, FullName, Email, ...profile } = asInput(given);
    const own = { Id: call.me.Id, FullName, Email };
    const user = save('User', Object.keys(profile).length ? { ...own, Profile: profile } : own, call);
    const picture = ProfileImg as Upload | undefined;
    if (!picture) return user;
    if (!picture.type.startsWith('image/')) return refuse('ERR_INVALID_FILE', 'Please choose a picture');
    if (picture.body.length > maxPicture)
      return refuse('ERR_INVALID_FILE', 'The picture is larger than 3 MB');
    files.put(`profile/${user.Id}/Img`, picture);
    return db.update('User', user.Id, { ProfImg: 'Img' });
  });

  mutation('UpdateMyUser', ({ Input: given }, { me, session }) => {
    const UserName = asText(asInput(given).UserName).trim();
    if (!/^\w{3,32}$/.test(UserName) || /^u_[a-z0-9]+_\d+$/i.test(UserName)) return refuse('ERR_USERNAME');
    const isTaken = db
      .all('User')
      .some(({ Id, UserName: name }) => Id !== me.Id && name?.toLowerCase() === UserName.toLowerCase());
    if (isTaken) return refuse('ERR_DUP_USERNAME');
    const user = db.update('User', me.Id, { UserName });
    return { ...user, Token: sessions.issue(user, session) };
  });

  mutation('ChangePassword', ({ OldPassword, Password }, { me }) => {
    const [old, password] = [asText(OldPassword), asText(Password)];
    if (me.$password && !isPassword(old, me.$password))
      return refuse('ERR_OLD_PASSWORD', 'The old password is wrong');
    if (password.length < 8) return refuse('ERR_MIN_PWD');
    if (!/^(?=.*\d)(?=.*[!@#$%^&*])[\w!@#$%^&*]+$/.test(password)) return refuse('ERR_INVALID_PWD');
    if (isPassword(password, me.$password)) return refuse('ERR_PASSWORD_ALREADY_USED');
    return db.update('User', me.Id, { $password: hashPassword(password) });
  });

  mutation('DeleteMyUser', (_args, { me }) => {
    const before = { ...me };
    for (const type of ['Kyc', 'Profile', 'UserFcm', 'PosInsurance', 'Partner'] as const) {
      for (const { Id } of db.where(type, { UserId: me.Id })) db.remove(type, Id);
    }
    files.remove(`profile/${me.Id}/Img`);
    // The people below move up; records that name the user keep a name to show.
    for (const { Id } of db.where('User', { ReferrerId: me.Id }))
      db.update('User', Id, { ReferrerId: me.ReferrerId });
    db.update('User', me.Id, {
      Status: 'Deleted',
      FullName: 'Deleted user',
      UserName: `deleted_${me.Id.slice(0, 8)}`,
      Email: null,
      Mobile: null,
      ProfImg: null,
      $password: null,
      $deletedMobile: before.Mobile,
    });
    return before;
  });

  mutation('ConvertUserToPos', (_args, { me, session, isCustomer }) => {
    if (!isCustomer) return refuse('ERR_PERMISSION');
    const papers = db.find('Kyc', { UserId: me.Id })?.Status;
    if (papers !== 'SUBMITTED' && papers !== 'VERIFIED')
      return refuse('ERR_KYC_PENDING', 'Please submit your KYC first');
    openPartnerFile(db, db.update('User', me.Id, { Role: 'POS', Status: 'Kyc' }));
    if (papers === 'VERIFIED') finishStage(db, me.Id, 'Kyc');
    const user = db.get('User', me.Id)!;
    return { ...user, Token: sessions.issue(user, session) };
  });

  mutation('AddEditUserFcm', ({ Input: given }, { me }) => {
    const values = { UserId: me.Id, UserName: me.UserName, FcmId: asText(asInput(given).FcmId) };
    const known = db.find('UserFcm', { UserId: me.Id });
    return known ? db.update('UserFcm', known.Id, values) : db.insert('UserFcm', values);
  });

  mutation('Logout', ({ FcmId }, { me, session }) => {
    for (const phone of db.where('UserFcm', { UserId: me.Id })) {
      if (phone.FcmId === FcmId) db.remove('UserFcm', phone.Id);
    }
    sessions.end(session);
    return true;
  });
}
