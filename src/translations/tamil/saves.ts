/** Saves whose answer was lost: what the app asks and says, and how it calls them. */
export const saves: Record<string, string> = {
  'Did this go through?': 'இது சென்று சேர்ந்ததா?',
  '{{what}}, {{time}}. The network failed, so the app cannot tell.':
    '{{what}}, {{time}}. இணைப்பு துண்டித்ததால், செயலியால் சொல்ல இயலவில்லை.',
  'Yes, it did': 'ஆம், சேர்ந்தது',
  'No, send it': 'இல்லை, அனுப்பு',
  'Yes, send this too': 'ஆம், இதையும் அனுப்பு',
  'No, send this': 'இல்லை, இதை அனுப்பு',
  "I'll check first": 'முதலில் பார்க்கிறேன்',
  '{{what}}, {{time}}. It was saved, although no answer came. Do you want to save what you entered now as well?':
    '{{what}}, {{time}}. பதில் வராவிட்டாலும் இது சேமிக்கப்பட்டுள்ளது. இப்போது உள்ளிட்டதையும் சேமிக்க வேண்டுமா?',
  'Save this too': 'இதையும் சேமி',
  'The app closed while this was being saved. Save it again: the app first checks whether it is there.':
    'இதைச் சேமிக்கும்போது செயலி மூடப்பட்டது. மீண்டும் சேமிக்கவும்: ஏற்கனவே உள்ளதா என்று செயலி முதலில் பார்க்கும்.',
  'No answer came. Checking whether this was saved…': 'பதில் வரவில்லை. சேமிக்கப்பட்டதா என்று பார்க்கிறது…',
  'The network failed, and this was not saved. Please try again.':
    'இணைப்பு துண்டித்ததால் இது சேமிக்கப்படவில்லை. மீண்டும் முயலவும்.',
  'The network failed before all of this was saved. The rest follows by itself.':
    'முழுவதும் சேமிக்கும் முன் இணைப்பு துண்டித்தது. மீதி தானாகவே சேமிக்கப்படும்.',

  'Your last entry': 'உங்கள் கடைசி உள்ளீடு',
  'Invoice of {{amount}}': '{{amount}} விலைப்பட்டியல்',
  'Payout of {{amount}}': '{{amount}} கொடுப்பனவு',
  'Credit note of {{amount}}': '{{amount}} வரவுக் குறிப்பு',
  'Mapping of {{amount}}': '{{amount}} இணைப்பு',
  'Credit report': 'கடன் அறிக்கை',
  'Lead for {{product}}': '{{product}} லீட்',
  'Customer {{name}}': 'வாடிக்கையாளர் {{name}}',
  'Vendor {{name}}': 'விற்பனையாளர் {{name}}',
  '{{name}} of {{size}}': '{{size}} {{name}}',
  '{{name}} of {{size}} for {{customer}}': '{{customer}} பெயரில் {{size}} {{name}}',
  '{{number}} units': '{{number}} யூனிட்டுகள்',
  'all units': 'எல்லா யூனிட்டுகளும்',
  'Mandate of up to {{amount}}': '{{amount}} வரையிலான ஆணை',
  'Cancellation of an order': 'ஆர்டர் ரத்து',
  'CAN for {{name}}': '{{name}} பெயரில் CAN',
  'Feedback on your call with {{name}}': '{{name}} உடனான அழைப்பின் கருத்து',
  'Birthday e-mails': 'பிறந்தநாள் மின்னஞ்சல்கள்',
  'Your new password': 'உங்கள் புதிய கடவுச்சொல்',
  'Plot booking': 'மனை முன்பதிவு',
  'Site visit of {{name}}': '{{name}} அவர்களின் மனை பார்வை',
  'Follow-up "{{type}}"': 'பின்தொடர்தல் "{{type}}"',
  'Task "{{name}}"': 'பணி "{{name}}"',
  'Meeting "{{title}}"': 'கூட்டம் "{{title}}"',
  '{{type}} on {{day}}': '{{day}} அன்று {{type}}',
  'Attendance on {{day}}': '{{day}} வருகைப்பதிவு',
  'Lumora {{goal}}': 'Lumora {{goal}}',
};
