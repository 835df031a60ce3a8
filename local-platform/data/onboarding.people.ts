import type { SignIn } from './users';

const onTheWay = (key: string, title: string, name: string, sex: 'M' | 'F', Status: string): SignIn => ({
  key,
  title,
  name,
  sex,
  role: 'POS',
  under: 'bl',
  values: { Status, PosId: null },
});

export const people: SignIn[] = [
  onTheWay('rejectedkyc', 'Partner whose PAN was rejected', 'Gokul Anand', 'M', 'Kyc'),
  onTheWay('learner', 'Partner in training', 'Yamini Sekar', 'F', 'Course'),
  onTheWay('examinee', 'Partner before the exam', 'Tarun Varghese', 'M', 'Quiz'),
  onTheWay('otherpos', 'Partner certified elsewhere', 'Zoya Mirza', 'F', 'Course'),
];
