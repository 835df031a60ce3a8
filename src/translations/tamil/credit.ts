/** Credit reports. */
export const credit: Record<string, string> = {
  'Credit (short)': 'கிரெடிட்',
  Excellent: 'சிறப்பு',
  'Very Good': 'மிக நன்று',
  Fair: 'பரவாயில்லை',
  Average: 'சராசரி',
  Poor: 'குறைவு',
  'Very Bad': 'மிகக் குறைவு',
  '{{count}} year': '{{count}} ஆண்டு',
  '{{count}} years': '{{count}} ஆண்டுகள்',
  '{{count}} month': '{{count}} மாதம்',
  '{{count}} months': '{{count}} மாதங்கள்',
  'No active accounts': 'செயலில் உள்ள கணக்கு இல்லை',
  individual: 'தனிநபர்',
  'entity or organization': 'நிறுவனம் அல்லது அமைப்பு',
  'Score Range': 'ஸ்கோர் வரம்பு',
  'Your credit score (300-900) is a 3-digit number. A higher score can get you better loan rates and lower fees.':
    'கிரெடிட் ஸ்கோர் (300-900) ஒரு 3 இலக்க எண். ஸ்கோர் அதிகமானால் கடன் வட்டியும் கட்டணங்களும் குறையலாம்.',
  'These score ranges are generally accepted in the industry.': 'இவை துறையில் பொதுவாக ஏற்கப்பட்ட வரம்புகள்.',
  'Thanks, I Understood': 'நன்றி, புரிந்தது',
  'Credit report downloaded successfully': 'கிரெடிட் அறிக்கை பதிவிறக்கப்பட்டது',
  'Failed to download credit report': 'கிரெடிட் அறிக்கையைப் பதிவிறக்க இயலவில்லை',
};
