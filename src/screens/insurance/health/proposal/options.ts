const alike = (values: string[]) => values.map((value) => ({ label: value, value }));

/** As a contact stores them; members have "MALE" and "FEMALE". */
export const sexes = [
  { label: 'Male', value: 'M', icon: 'gender-male' },
  { label: 'Female', value: 'F', icon: 'gender-female' },
] as const;

export const selectOccupation = alike(['Salaried', 'Self Employed', 'Student', 'Retired', 'House Wife']);

/** The insurer's own list. */
export const selectMembersOccupation = alike([
  'BUSINESS/TRADERS',
  'PROFESSIONAL-DOCTOR',
  'PROFESSIONAL-ENGINEER',
  'PROFESSIONAL-LAWYER',
  'CLERICAL/SUPERVISORY AND RELATED WORKERS',
  'HOSPITALITY AND SUPPORT WORKERS',
  'PRODUCTION WORKERS, SKILLED AND NON-AGRICULTURAL',
  'FARMERS AND AGRICULTURAL WORKERS',
  'POLICE/PARA MILITARY/DEFENCE',
  'HOUSEWIVES',
  'RETIRED PERSONS',
  'STUDENTS-SCHOOL AND COLLEGE',
  'ANY OTHER',
  'INFANT',
  'SERVICE',
  'PRIVATE SECTOR',
  'PUBLIC SECTOR',
]);

export const appointeeRelationship = [
  'Father',
  'Mother',
  'Sister',
  'Brother',
  'Grand Father',
  'Grand Mother',
  'Brother in law',
].map((label) => ({ label, value: label.toLowerCase() }));

/** "0 Feet" to "6 Feet". */
export const formSelectOptions = (most: number, unit: string) =>
  Array.from({ length: most + 1 }, (_, value) => ({ label: `${value} ${unit}`, value }));
