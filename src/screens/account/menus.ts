import type { IconName } from '@/theme/icons';
import type { Place } from '@/utils/navigation';

export type MenuEntry = {
  icon: IconName;
  label: string;
  text?: string;
} & (Place | { action: 'logout' | 'support' });

const goodbye = 'Thank_you,_We_will_be_happy_to_see_you_soon';

/** The short menus by their title. */
export const menusFor = (isPasswordSet: boolean): Record<string, MenuEntry[]> => ({
  'Account Settings': [
    { icon: 'lock-closed-outline', label: 'App_Lock', text: 'Biometric_App_Lock', screen: 'AppLock' },
    {
      icon: 'log-out-outline',
      label: isPasswordSet ? 'Change Password' : 'Set_Password',
      text: goodbye,
      screen: 'ChangePassword',
    },
    { icon: 'language-outline', label: 'Language', text: 'Select_preferred_language', screen: 'Language' },
    {
      icon: 'trash-outline',
      label: 'Delete_My_Account',
      text: 'My {{builder}} related Data',
      screen: 'DeleteAcc',
    },
    { icon: 'log-out-outline', label: 'Logout', text: goodbye, action: 'logout' },
  ],
  'Help_&_Support': [
    {
      icon: 'help-circle-outline',
      label: 'Raise_a_Request',
      text: 'Get_24*7_support,_resolve_queries',
      action: 'support',
    },
  ],
  'Marketing Resources': [
    { icon: 'albums-outline', label: 'View_Posts', text: 'See_your_recent_posts', screen: 'PostView' },
    {
      icon: 'folder-open-outline',
      label: 'View Presentations',
      text: 'See your slides',
      screen: 'PresentationView',
    },
    {
      icon: 'gift-outline',
      label: 'Birthday Greetings',
      text: 'Send birthday wishes to contacts',
      screen: 'GreetingView',
    },
    {
      icon: 'newspaper-outline',
      label: 'Newsletter',
      text: 'Browse newsletters and updates',
      screen: 'NewsLetterView',
    },
    {
      icon: 'images-outline',
      label: 'Posters',
      text: 'Ready to send, with your name on them',
      screen: 'CollateralGroups',
      params: { kind: 'poster' },
    },
    {
      icon: 'easel-outline',
      label: 'Presentation Library',
      text: 'Make a proposal for a customer',
      screen: 'CollateralGroups',
      params: { kind: 'presentation' },
    },
    {
      icon: 'videocam-outline',
      label: 'Video Posters',
      text: 'Short films to share',
      screen: 'VideoPosterView',
    },
    {
      icon: 'book-outline',
      label: 'Brochures',
      text: 'Product details in several languages',
      screen: 'BrochureView',
    },
    {
      icon: 'clipboard-outline',
      label: 'Lead Forms',
      text: 'Share a form and follow the answers',
      screen: 'LeadFormView',
    },
    {
      icon: 'id-card-outline',
      label: 'Visiting Card',
      text: 'Send your card as a picture',
      screen: 'VisitingCard',
    },
  ],
  About_Quilmora: [
    { icon: 'information-circle-outline', label: 'About Us', screen: 'AboutUs' },
    { icon: 'document-text-outline', label: 'Privacy Policy', screen: 'PrivacyPolicy' },
  ],
});
