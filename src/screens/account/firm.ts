import { buildConfig, names } from '@/settings';

/** What the About and Privacy pages say of the firm whose name the app carries. */
export const about = {
  tagline: 'Building trust, one home at a time',
  introduction: [
    `${names.builder} was founded in Chennai in 2009 and registered as a private limited company in 2011. From our head office in Guindy and branch offices in Coimbatore, Madurai and Bengaluru we serve families and investors across South India.`,
    'We have completed more than 40 projects: approved residential plots, villas, apartments and small commercial buildings, each handed over with clear titles.',
  ],
  vision: 'To be the most trusted name in property and personal finance for the families of South India.',
  mission:
    'To offer honest products at fair prices, to explain them in plain words, and to stand by our customers long after the sale.',
  goals: [
    'Open ten further branches and train 5,000 partners by 2028.',
    'Bring every approval, payment and document of a purchase into one place.',
    'Build only on land with clear titles and full approval.',
  ],
  leadership: [
    {
      name: 'Raghav Talvar',
      role: 'Founder and Chairman',
      description: 'Leads the firm and its land purchases with thirty years in construction.',
    },
    {
      name: 'Meenakshi Iyer',
      role: 'Managing Director',
      description: 'Runs the daily business and the partner network.',
    },
    {
      name: 'Suresh Pillai',
      role: 'Director, Projects',
      description: 'Answers for planning, quality and hand-over of all projects.',
    },
    {
      name: 'Farah Khan',
      role: 'Director, Finance',
      description: 'Looks after accounts, compliance and our lending partners.',
    },
    {
      name: 'Arun Devaraj',
      role: 'Head of Sales',
      description: 'Trains and supports partners in all four states.',
    },
    {
      name: 'Latha Balan',
      role: 'Head of Customer Care',
      description: 'Makes sure that every question finds its answer.',
    },
  ],
  contact: [
    { sign: '📞', text: buildConfig.supportPhone.replace(/^(\+91)(\d{4})(\d{3})/, '$1 $2 $3 ') },
    { sign: '✉️', text: buildConfig.supportMail },
    { sign: '✉️', text: `sales@${names.domain}` },
    { sign: '📍', text: '12 Olympia Lane, Guindy, Chennai 600032, Tamil Nadu' },
  ],
};

export const privacy = {
  company: `${names.builder} Private Limited`,
  sections: [
    {
      title: 'Introduction',
      text: `${names.builder} Private Limited respects the privacy of its clients, suppliers and partners. This policy explains which information we collect, what we use it for and how we protect it.`,
    },
    {
      title: '1. Information We Collect',
      bullets: [
        'Personal information, such as your name, phone number, mail address and proof of identity.',
        'Project details, such as the property you are interested in and your requirements.',
        'Payment information, such as bank details and the history of your payments.',
        'Website usage data, such as the pages you open and the device you use.',
      ],
    },
    {
      title: '2. How We Use Your Information',
      bullets: [
        'To provide the services that you ask us for.',
        'To keep you informed about your projects.',
        'To handle payments and invoices.',
        'To meet our legal obligations.',
        'To improve our website and our services.',
      ],
    },
    {
      title: '3. Sharing Your Information',
      text: 'We do not sell, rent or trade your information. We share it only with those who work on your project, with authorities when the law requires it, and with the companies that process your payments.',
    },
    {
      title: '4. Data Security',
      text: 'Technical and organisational safeguards protect your information against loss, misuse and access by people who have no need of it.',
    },
    {
      title: '5. Third-Party Links',
      text: 'Our website links to pages of other companies. Their own policies apply there, and we are not responsible for them.',
    },
  ],
  closing: `Questions about this policy? Write to ${buildConfig.supportMail}.`,
};
