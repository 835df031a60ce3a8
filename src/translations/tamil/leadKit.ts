/** What the products share: the lead wizards' steps, the papers of a record, the tiles of a lead. */
export const leadKit: Record<string, string> = {
  'Add customer for {{type}}': '{{type}}: வாடிக்கையாளரைச் சேர்க்கவும்',
  'Select customer for {{type}}': '{{type}}: வாடிக்கையாளரைத் தேர்ந்தெடுக்கவும்',
  'Earn Up to ₹{{amount}}': '₹{{amount}} வரை ஈட்டுக',
  'for Every New Customer': 'நீங்கள் பரிந்துரைக்கும்',
  'You Refer!': 'ஒவ்வொரு புதிய வாடிக்கையாளருக்கும்!',
  'Do you know': 'உங்களுக்குத் தெரியுமா',
  'Invite friends from your contacts and earn when they buy recommended plans':
    'நண்பர்களை அழையுங்கள்; பரிந்துரைத்த திட்டங்களை அவர்கள் வாங்கும்போது ஈட்டுங்கள்',
  'To correct the name, use “Edit Prospect”; for all else, “Personal Details” of a lead.':
    'பெயரைத் திருத்த: “Edit Prospect”. மற்றவற்றுக்கு: லீடில் “தனிப்பட்ட விவரங்கள்”.',
  'This customer has other leads too. Correct the name or number there, or begin a new lead.':
    'இந்த வாடிக்கையாளருக்கு வேறு லீட்களும் உள்ளன. பெயரையோ எண்ணையோ அங்கே திருத்தவும், அல்லது புதிய லீடைத் தொடங்கவும்.',
  'Invalid Pincode': 'தவறான அஞ்சல் குறியீடு',
  'The pincode could not be checked.': 'அஞ்சல் குறியீட்டைச் சரிபார்க்க முடியவில்லை.',
  'Lead added successfully': 'லீட் சேர்க்கப்பட்டது',
  'Lead Added successfully': 'லீட் சேர்க்கப்பட்டது',
  'Submission failed.': 'சமர்ப்பிக்க முடியவில்லை.',
  'Lead Already Exists': 'இந்த லீட் ஏற்கெனவே உள்ளது',
  'A lead with these details already exists. Do you want to track it?':
    'இந்த விவரங்களுடன் ஏற்கெனவே ஒரு லீட் உள்ளது. அதைப் பார்க்க வேண்டுமா?',

  'Upload Documents': 'ஆவணப் பதிவேற்றம்',
  'PAN, Adhaar front & back': 'பான், ஆதார் முன் மற்றும் பின் பக்கம்',
  'Click to Upload your files here': 'கோப்புகளைப் பதிவேற்ற இங்கே தட்டவும்',
  '{{label}} Uploaded': '{{label}} பதிவேற்றப்பட்டது',
  'Uploading…': 'பதிவேற்றப்படுகிறது…',
  'Delete {{name}}': '{{name}} நீக்கு',
  'Files uploaded successfully': 'கோப்புகள் பதிவேற்றப்பட்டன',
  'Deleted successfully': 'நீக்கப்பட்டது',
  'Upload Limit Reached': 'பதிவேற்ற வரம்பை எட்டிவிட்டீர்கள்',
  'Maximum upload limit reached (5 files)': 'அதிகபட்சம் 5 கோப்புகளை மட்டுமே பதிவேற்றலாம்',

  'Add Policy': 'பாலிசியைச் சேர்',
  'Edit Policy': 'பாலிசியைத் திருத்து',
  'View Policy': 'பாலிசியைப் பார்',
  'Home (term)': 'வீடு',
  CreditCard: 'கிரெடிட் கார்டு',
};
