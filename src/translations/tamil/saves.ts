/** Saves whose answer was lost: what the app asks and says, and how it calls them. */
export const saves: Record<string, string> = {
  'Did this go through?': 'இது சென்று சேர்ந்ததா?',
  '{{what}}, {{time}}. The network failed, so the app cannot tell.':
    '{{what}}, {{time}}. இணைப்பு துண்டிக்கப்பட்டதால், செயலியால் சொல்ல இயலவில்லை.',
  'If no payment page has opened, nothing was paid.': 'கட்டணப் பக்கம் திறக்கவில்லை என்றால், பணம் செலுத்தப்படவில்லை.',
  'A request for approval by email or SMS shows that it did.':
    'மின்னஞ்சலிலோ SMS-இலோ ஒப்புதல் கோரிக்கை வந்திருந்தால், சேர்ந்துவிட்டது.',
  'Send it again: if your old password is refused then, it did.':
    'மீண்டும் அனுப்புங்கள்: பழைய கடவுச்சொல் ஏற்கப்படாவிட்டால், இது சேர்ந்துவிட்டது.',
  'Yes, it did': 'ஆம், சேர்ந்தது',
  'No, send it': 'இல்லை, அனுப்பு',
  'Yes, send this too': 'ஆம், இதையும் அனுப்பு',
  'No, send this': 'இல்லை, இதை அனுப்பு',
  "I'll check first": 'முதலில் பார்க்கிறேன்',
  '{{what}}, {{time}}. Do you want to save this too: {{next}}?':
    '{{what}}, {{time}}. {{next}}: இதையும் சேமிக்க வேண்டுமா?',
  '{{what}}, {{time}}. Do you want to save another one?': '{{what}}, {{time}}. இன்னொன்றையும் சேமிக்க வேண்டுமா?',
  'Only the first one is saved.': 'முதலாவது மட்டும் சேமிக்கப்பட்டது.',
  'Save this too': 'இதையும் சேமி',
  'The app closed while this was being saved. Save it again: the app first checks whether it is there.':
    'இதைச் சேமிக்கும்போது செயலி மூடப்பட்டது. மீண்டும் சேமிக்கவும்: ஏற்கனவே உள்ளதா என்று செயலி முதலில் பார்க்கும்.',
  'No answer came. Checking whether this was saved…': 'பதில் வரவில்லை. சேமிக்கப்பட்டதா என்று பார்க்கிறது…',
  'The network failed, and this was not saved. Please try again.':
    'இணைப்பு துண்டிக்கப்பட்டதால் இது சேமிக்கப்படவில்லை. மீண்டும் முயலவும்.',
  'The network failed before all of this was saved. The rest follows by itself.':
    'முழுவதும் சேமிக்கும் முன் இணைப்பு துண்டிக்கப்பட்டது. மீதி தானாகவே சேமிக்கப்படும்.',

  'Your last entry': 'உங்கள் கடைசி உள்ளீடு',
  'Invoice of {{amount}} for {{name}}': '{{name}} பெயரில் {{amount}} விலைப்பட்டியல்',
  'Payout of {{amount}} to {{name}}': '{{name}} பெறும் {{amount}} பட்டுவாடா',
  'Credit note of {{amount}} for {{name}}': '{{name}} பெயரில் {{amount}} வரவுக் குறிப்பு',
  'Mapping of {{amount}}': 'இணைத்த தொகை {{amount}}',
  'Credit report of {{name}}': '{{name}} பெயரில் கிரெடிட் அறிக்கை',
  'Lead for {{product}}': '{{product}} லீட்',
  'Copy of a lead': 'லீட் நகல்',
  'Customer {{name}}': 'வாடிக்கையாளர் {{name}}',
  'Vendor {{name}}': 'விற்பனையாளர் {{name}}',
  '{{name}} of {{size}}': '{{size}} {{name}}',
  '{{name}} of {{size}} for {{customer}}': '{{customer}} பெயரில் {{size}} {{name}}',
  '{{number}} units': '{{number}} யூனிட்கள்',
  'all units': 'எல்லா யூனிட்களும்',
  'Mandate of up to {{amount}}': '{{amount}} வரையிலான மேண்டேட்',
  'Cancellation of an order': 'ஆர்டர் ரத்து',
  'CAN for {{name}}': '{{name}} பெயரில் CAN',
  'Feedback on your call with {{name}}': '{{name}} உடனான அழைப்பின் கருத்து',
  'Birthday e-mails': 'பிறந்தநாள் மின்னஞ்சல்கள்',
  'Your new password': 'உங்கள் புதிய கடவுச்சொல்',
  'Plot booking': 'மனை முன்பதிவு',
  'Site visit of {{name}}': '{{name}} அவர்களின் மனைப் பார்வை',
  'Follow-up "{{type}}"': 'ஃபாலோஅப் "{{type}}"',
  'Task "{{name}}"': 'பணி "{{name}}"',
  'Evidence for "{{name}}"': '"{{name}}" செயலுக்கான சான்று',
  'Meeting "{{title}}"': 'கூட்டம் "{{title}}"',
  '{{type}} on {{day}}': '{{day}} அன்று {{type}}',
  'Attendance on {{day}}': '{{day}} வருகைப்பதிவு',
  'Lumora {{goal}}': 'Lumora {{goal}}',
};
