export const yesOrNo = [
  { label: 'Yes', value: true },
  { label: 'No', value: false },
];
