/** Signing in, the side menu, the notice and the account's pages. */
export const account: Record<string, string> = {
  'Our Vision': 'எங்கள் தொலைநோக்கு',
  'Our Mission': 'எங்கள் பணி',
  'Strategic Goals': 'முக்கிய இலக்குகள்',
  'Leadership Team': 'தலைமைக் குழு',
  Version: 'பதிப்பு',
  Reg: 'பதிவு',
  'Existing User': 'பதிவு செய்தவர்',
  'New User': 'புதியவர்',
  'Referral Partner': 'பரிந்துரைக் கூட்டாளர்',
  'Sales Partner': 'விற்பனைக் கூட்டாளர்',
  'Marketing Partner': 'சந்தைப்படுத்தல் கூட்டாளர்',
  'Channel Partner': 'சேனல் கூட்டாளர்',
  'Associate Partner': 'இணைக் கூட்டாளர்',
  'Executive Partner': 'செயல் கூட்டாளர்',
  'Franchise Partner': 'கிளை உரிமைக் கூட்டாளர்',
  'Executive Director': 'செயல் இயக்குநர்',
  'Executive Channel Partner': 'செயல் சேனல் கூட்டாளர்',
  'Business Coordinator': 'வணிக ஒருங்கிணைப்பாளர்',
  'OTP expired or invalid. Please request a new OTP.': 'OTP தவறானது அல்லது காலாவதியானது. புதிய OTP கேட்கவும்.',

  'Choose a Username': 'பயனர்பெயரைத் தேர்ந்தெடுக்கவும்',
  "Choose a username you'll remember — this is how others will find you.":
    'நினைவில் நிற்கும் பெயரைத் தேர்ந்தெடுக்கவும். மற்றவர்கள் இதைக் கொண்டே உங்களைக் கண்டறிவார்கள்.',
  'Username must be 3-32 characters; letters, digits and underscores only.':
    'பயனர்பெயரில் 3 முதல் 32 ஆங்கில எழுத்துகள், எண்கள் அல்லது அடிக்கோடுகள் இருக்க வேண்டும்.',
  'Please choose a name of your own.': 'உங்களுக்கென ஒரு பெயரைத் தேர்ந்தெடுக்கவும்.',
  'Server did not return an updated session — please try again.': 'சர்வர் புதிய அமர்வைத் தரவில்லை. மீண்டும் முயலவும்.',
  'Failed to update username.': 'பயனர்பெயரை மாற்ற இயலவில்லை.',

  Verified: 'சரிபார்க்கப்பட்டது',
  'Not Verified': 'சரிபார்க்கப்படவில்லை',
  'No data found': 'தகவல் இல்லை',
  Insure: 'காப்பீடு',
  'This feature is under development and will be available shortly':
    'இந்த வசதி தயாராகி வருகிறது, விரைவில் கிடைக்கும்',
  'New Message from': 'புதிய செய்தி',
  'New Lead': 'புதிய லீட்',
  'Close notice': 'அறிவிப்பை மூடு',
  'A new lead for product "Loan" has been successfully added': 'கடனுக்கான புதிய லீட் சேர்க்கப்பட்டது',

  "when enabled, you'll need to use biometric authentication to access the app":
    'இதை இயக்கினால், செயலியைத் திறக்கக் கைரேகை அல்லது முக அடையாளம் தேவைப்படும்',
  'Confirm device security': 'போனின் பாதுகாப்பை உறுதிசெய்யவும்',
  'No biometric, PIN, or pattern is set on this device': 'இந்தப் போனில் கைரேகை, PIN அல்லது பேட்டர்ன் அமைக்கப்படவில்லை',
  'Unlock {{brand}}': '{{brand}}-வைத் திறக்கவும்',
  '{{brand}} is locked': '{{brand}} பூட்டப்பட்டுள்ளது',
  'Authentication is required to access the {{brand}} app':
    '{{brand}} செயலியைத் திறக்க உங்கள் அடையாளத்தை உறுதிசெய்யவும்',
  'This phone has no screen lock any more. Set one in its settings, or log out and sign in again.':
    'இந்தப் போனில் இப்போது திரைப் பூட்டு இல்லை. அமைப்புகளில் ஒன்றை அமைக்கவும், அல்லது வெளியேறி மீண்டும் உள்நுழையவும்.',
  'Logged out successfully!!': 'வெளியேறிவிட்டீர்கள்',
  'Logout completed with errors': 'வெளியேறும்போது பிழை ஏற்பட்டது',
  'Are you sure you want to delete account?': 'கணக்கை நிச்சயமாக நீக்க வேண்டுமா?',
  'Your Account has been Deleted!!!': 'உங்கள் கணக்கு நீக்கப்பட்டது',
};
