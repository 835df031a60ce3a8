import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { LoadError } from '@/components/ui/LoadError';
import { LoadingPage } from '@/components/ui/LoadingPage';
import type { Outcome } from '@/graphql/outcome';
import { useSave } from '@/hooks/useSave';
import { GetErrValue } from '@/utils/string';

import { NEWMYATTEMPT } from '../documents';
import { Exam } from '../exam/TestScreen';

type Started = Outcome<{ NewMyAttempt: { Id: string } | null }>;

/** A session that is a quiz: it asks for an attempt and runs that as the exam does. */
export function QuizSession({ QuizId }: { QuizId: string }) {
  const { t } = useTranslation();
  const [start, starting] = useSave(NEWMYATTEMPT, { silent: true, repeat: true });
  const [outcome, setOutcome] = useState<Started>();
  useEffect(() => {
    void start({ QuizId }).then(setOutcome);
  }, [start, QuizId]);

  if (!outcome) return <LoadingPage />;
  if (outcome.ok && outcome.data.NewMyAttempt) return <Exam id={outcome.data.NewMyAttempt.Id} />;
  return (
    <LoadError
      message={outcome.ok ? undefined : GetErrValue(outcome.error, t)}
      busy={starting}
      onRetry={() => start({ QuizId }).then(setOutcome)}
    />
  );
}
