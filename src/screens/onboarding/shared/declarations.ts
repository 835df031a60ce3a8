import { names } from '@/settings';

/** What a partner declares. `inFull` is the wording of the appointment letter, where that says more. */
export const declarations: { text: string; inFull?: string }[] = [
  { text: 'I have never been declared or pronounced of unsound mind by a court of competent jurisdiction.' },
  {
    text: 'I have never been found guilty of criminal misappropriation or criminal breach of trust or cheating or forgery...',
    inFull:
      'I have never been found guilty of criminal misappropriation or criminal breach of trust or cheating or forgery, or of an attempt at any of them.',
  },
  {
    text: 'I have not knowingly participated in or connived at any fraud, dishonesty or misrepresentation against an Insurer or Policyholder.',
  },
  { text: 'I have never been declared insolvent/applied for insolvency or compounded with any creditors.' },
  {
    text: 'I have not applied for a grant of License which was rejected or cancelled by any insurance entity or IRDA.',
  },
  {
    text: 'Neither myself nor my spouse is an employee of Central/State Government or Public Sector Undertakings.',
  },
  { text: 'I do not have any Politically Exposed Person (PEP) in my relation.' },
  { text: 'I am not an Agent/Specified Person/POSP of any insurance company or intermediary.' },
  {
    text: 'I have read and understood the questions. The given answers are true and complete. I’m aware that incorrect info can lead to termination of my POSP appointment.',
    inFull: `The answers I have given are true and complete. Wrong or misleading information allows the firm to act against me, up to ending my appointment as POSP with ${names.broker}.`,
  },
  {
    text: "I understand this form's acceptance doesn’t confirm POSP appointment unless confirmed by the company in writing.",
    inFull:
      'I understand that the acceptance of my application form is no appointment as POSP until the firm confirms it in writing by an appointment letter.',
  },
];
