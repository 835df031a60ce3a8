import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { LoadingPage } from '@/components/ui/LoadingPage';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import type { Outcome } from '@/graphql/outcome';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { GetErrValue } from '@/utils/string';

import { NEWMYATTEMPT } from '../documents';
import { Exam } from '../exam/TestScreen';

const TOO_EARLY = new Set(['ERR_KYC_PENDING', 'ERR_COURSE_PENDING', 'ERR_PERMISSION']);

type Started = Outcome<{ NewMyAttempt: { Id: string } | null }>;

/** A session that is a quiz: it asks for an attempt and runs that as the exam does. */
export function QuizSession({ QuizId }: { QuizId: string }) {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const [start, starting] = useSave(NEWMYATTEMPT, { silent: true, repeat: true });
  const [outcome, setOutcome] = useState<Started>();
  useEffect(() => {
    void start({ QuizId }).then(setOutcome);
  }, [start, QuizId]);

  if (!outcome) return <LoadingPage />;
  if (outcome.ok && outcome.data.NewMyAttempt) return <Exam id={outcome.data.NewMyAttempt.Id} />;
  // Asking again cannot help while something else has to come first.
  if (!outcome.ok && TOO_EARLY.has(outcome.code)) {
    return (
      <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
        <ScreenHeader headerName="" onPale />
        <EmptyState message={GetErrValue(outcome.error, t)} />
      </View>
    );
  }
  return (
    <LoadError
      message={outcome.ok ? undefined : GetErrValue(outcome.error, t)}
      busy={starting}
      onRetry={() => start({ QuizId }).then(setOutcome)}
    />
  );
}
