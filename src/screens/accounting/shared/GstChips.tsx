import { Chips } from '@/components/ui/Chips';

const rates = [0, 5, 18, 40].map((value) => ({ value, label: `${value}%` }));

type Props = { caption: string; value: number; onChange: (rate: number) => void };

/** The usual rates. Another one, which a code may bring, leaves all of them unchosen. */
export const GstChips = (props: Props) => <Chips {...props} wrap options={rates} />;
