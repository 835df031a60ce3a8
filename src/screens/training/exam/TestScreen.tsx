import { LoadError } from '@/components/ui/LoadError';
import { LoadingPage } from '@/components/ui/LoadingPage';
import { useRead } from '@/hooks/useRead';
import type { Routes, ScreenProps } from '@/utils/navigation';

import { GETUSERQUESTIONS } from './documents';
import { Questions } from './Questions';

export default function TestScreen({ route }: ScreenProps<'Test'>) {
  return <Exam {...route.params} />;
}

/** Loads an attempt's sheet and runs it. */
export function Exam({ id, qrefetch }: Routes['Test']) {
  // The runner copies the first sheet that it gets, so that must not be a cached one.
  const {
    answer: sheet,
    state,
    reload,
  } = useRead(GETUSERQUESTIONS, { AttemptId: id }, { fetchPolicy: 'no-cache' });

  if (state === 'loading') return <LoadingPage />;
  if (!sheet?.UserQuestions?.length) return <LoadError onRetry={reload} />;
  return (
    <Questions
      AttemptId={id}
      qmodel={sheet.UserQuestions}
      CurQuestion={sheet.CurQuestion ?? 0}
      TimeLimit={sheet.TimeLimit ?? 0}
      qrefetch={qrefetch}
    />
  );
}
