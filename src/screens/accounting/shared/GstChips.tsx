import { Chips } from '@/components/ui/Chips';

const rates = [0, 5, 18, 40].map((value) => ({ value, label: `${value}%` }));

type RateProps = { caption: string; value: number; onChange: (rate: number) => void };

/** The usual rates. Another one, which a code may bring, leaves all of them unchosen. */
export const GstChips = (props: RateProps) => <Chips {...props} wrap options={rates} />;

export type GstType = 'cgst_sgst' | 'igst';

const types = [
  { value: 'cgst_sgst', label: 'CGST + SGST' },
  { value: 'igst', label: 'IGST' },
] as const;

type TypeProps = { value: GstType | undefined; onChange: (type: GstType) => void };

export const GstTypeChips = (props: TypeProps) => (
  <Chips {...props} wrap caption="GST Type" options={types} />
);
