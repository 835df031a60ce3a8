import { palette } from '@/theme/palette';

const lost = {
  message: 'Better Luck Next Time',
  subtitle: 'Every failure is a lesson and\na setup for your next earning win.',
  ring: '#B83002',
  track: '#FFDFDF',
  ground: '#FFF1F1',
};

const looks: Record<string, typeof lost | undefined> = {
  P: {
    message: 'Well done!\nYou passed the test',
    subtitle: "You're officially certified to sell insurance!",
    ring: palette.secondary,
    track: '#D2F6D8',
    ground: '#F1FFF1',
  },
  F: { ...lost, message: 'You Lost the Exam!' },
};

export const lookOf = (result: string | null) => looks[result ?? ''] ?? lost;

/** The server tells the share alone: the counts follow from it. */
export function scoreOf(result: { Percentage: number | null; TotalQuestions: number | null }) {
  const [share, total] = [result.Percentage ?? 0, result.TotalQuestions ?? 0];
  const correct = Math.round((share * total) / 100);
  return { percent: Math.trunc(share), correct, incorrect: total - correct };
}
