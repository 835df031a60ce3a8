import { NavigationRouteContext } from '@react-navigation/native';
import { Fragment, use, useEffect, useReducer, useState, type ComponentType, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { isOnItsWay } from '@/entries/resting';
import { enteredIn } from '@/entries/unsent';
import { useHoldScreen } from '@/entries/useHoldScreen';
import { useKeeping, useSlot } from '@/entries/useKept';
import { showMessage } from '@/utils/flash';
import { STILL_SENDING } from '@/utils/plainWords';
import { isWished } from '@/utils/presses';

import { begin, move, type Move, type Progress } from './progress';
import { ReadBook, type Reads } from './reads';
import { StepCount } from './StepCount';
import { StepFrame } from './StepFrame';
import { StepShelves, type StepPieces } from './stepShelves';

/** What steps, header and footer can do. Each works on the values of the drawing that handed it out. */
export type WizardOperations<Answers extends object> = {
  /** Does nothing once the user has left the step, so a late answer may simply call it. */
  next: () => void;
  back: () => void;
  setCurrentStep: (step: number) => void;
  /** Lays the given answers over those collected so far. */
  saveState: (answers: Partial<Answers>) => void;
  getState: () => Partial<Answers>;
  getCurrentStep: () => number;
  getTotalSteps: () => number;
  /** Runs `onFinish` on the last step. */
  submit: () => void;
  /** Starts over, without any answers or with these: nothing that a step holds or still waits for outlasts it. */
  refresh: (answers?: Partial<Answers>, step?: number) => void;
};

export type StepProps<Answers extends object, SubType = unknown> = WizardOperations<Answers> & {
  userState: Partial<Answers>;
  completedSteps: readonly number[];
  stateData?: Partial<Answers>;
  SubType: SubType;
};

export type WizardStep<Answers extends object, SubType = unknown> = {
  name: string;
  component: ComponentType<StepProps<Answers, SubType>>;
  /** Forgets what was typed when it is left, and is built from the answers each time it is shown. */
  afresh?: boolean;
  /** Only shows the earlier answers and takes no first values from them: what was typed outlasts their change. */
  lasting?: boolean;
};

type Part<Answers extends object, Extra> = (given: WizardOperations<Answers> & { props: Extra }) => ReactNode;

type Props<Answers extends object, SubType, Extra> = {
  steps?: readonly WizardStep<Answers, SubType>[];
  initialStep?: number;
  /** The answers to begin with. */
  stateData?: Partial<Answers>;
  /** Handed to every step. */
  SubType?: SubType;
  /** Handed to header and footer. */
  props?: Extra;
  header?: Part<Answers, Extra>;
  footer?: Part<Answers, Extra>;
  onFinish?: () => void;
  /** Around all steps, for what they share beside the answers. It is built anew when the wizard starts over. */
  around?: ComponentType<{ children: ReactNode }>;
  contentStyle?: StyleProp<ViewStyle>;
  duration?: number;
};

type BuildProps<Answers extends object, SubType> = {
  component: ComponentType<StepProps<Answers, SubType>>;
  given: StepProps<Answers, SubType>;
  reads: Reads;
};

function Step<Answers extends object, SubType>({
  component: Drawn,
  given,
  reads,
}: BuildProps<Answers, SubType>) {
  const answers = () => reads.note(given.userState);
  useEffect(() => reads.close(), [reads]);
  return <Drawn {...given} userState={answers()} getState={answers} />;
}

/** What comes back when the phone has ended the app: the answers, where the user was, and each step's entries. */
type Kept<Answers extends object> = {
  answers: Partial<Answers>;
  progress?: Omit<Progress<Answers>, 'answers'>;
  steps?: StepPieces;
};

/** The frame of a step-by-step form. Going back and forth keeps what was typed. */
export function AnimatedMultiStep<Answers extends object, SubType = undefined, Extra = undefined>({
  steps = [],
  initialStep = 0,
  stateData,
  SubType,
  props,
  header,
  footer,
  onFinish,
  around: Around = Fragment,
  contentStyle,
  duration = 500,
}: Props<Answers, SubType, Extra>) {
  useHoldScreen();
  const { t } = useTranslation();
  const routeKey = use(NavigationRouteContext)?.key;
  const [start] = useState<Kept<Answers>>({
    answers: stateData ?? {},
    progress: undefined,
    steps: undefined,
  });
  const slot = useSlot(start);
  const { restored } = slot;
  const [progress, act] = useReducer<Progress<Answers>, [Move<Answers>]>(
    move,
    restored?.progress && steps[restored.progress.current]
      ? { ...restored.progress, previous: undefined, answers: restored.answers }
      : begin(initialStep, stateData ?? {}),
  );
  const { current, previous = current, answers, completed, round, builds, left } = progress;
  const last = steps.length - 1;
  const buildOf = (step: number) => `${round} ${step} ${builds[step] ?? 0}`;
  const [reads] = useState(() => new ReadBook());
  const [shelves] = useState(() => new StepShelves(restored?.steps));
  const shown = [...steps.keys()].filter(
    (index) => index === current || (index in left && !steps[index]?.afresh),
  );
  useKeeping(
    slot,
    () => {
      const { answers: all, ...rest } = progress;
      return {
        before: start,
        now: { answers: all, progress: rest, steps: shelves.pieces(shown.map(buildOf)) },
      };
    },
    {
      entered: () => [
        ...shelves.entries(shown.map(buildOf)),
        ...Object.values(enteredIn({ before: start.answers, now: answers })),
      ],
    },
  );

  const isSameRound = (now: Progress<Answers>) => now.round === round;
  const stillHere = (now: Progress<Answers>) =>
    isSameRound(now) && now.current === current && now.builds[current] === builds[current];

  const show = (step: number, done?: readonly number[]) => {
    // What an earlier step would take now is not in the save that is under way.
    if (step < current && isWished() && isOnItsWay(routeKey))
      return showMessage({ message: t(STILL_SENDING) });
    const names = steps[step]?.lasting ? new Set<string>() : reads.of(buildOf(step)).names;
    act({ type: 'show', step, completed: done, reads: names, holds: done ? stillHere : isSameRound });
  };
  const operations: WizardOperations<Answers> = {
    next: () => current < last && show(current + 1, [...completed, current]),
    back: () => current > 0 && show(current - 1),
    setCurrentStep: (step) => show(step),
    saveState: (patch) => act({ type: 'save', patch, holds: isSameRound }),
    getState: () => answers,
    getCurrentStep: () => current,
    getTotalSteps: () => steps.length,
    submit: () => current === last && onFinish?.(),
    refresh: (begun = {}, step = 0) => act({ type: 'restart', step, answers: begun }),
  };
  const given = { ...operations, props: props as Extra };

  return (
    <StepCount value={steps.length}>
      <View style={styles.fill}>
        {header?.(given)}
        {/* Opened as a screen of its own it has no steps, only the way back. */}
        {!steps[current] && !header && <ScreenHeader />}
        <Around key={round}>
          {steps.map((step, index) =>
            shown.includes(index) ? (
              <StepFrame
                key={buildOf(index)}
                build={buildOf(index)}
                shelf={shelves.of(buildOf(index), step.afresh)}
                shown={index === current}
                direction={Math.sign(current - previous)}
                duration={duration}
                style={contentStyle}
              >
                <Step
                  component={step.component}
                  reads={reads.of(buildOf(index))}
                  given={{
                    ...operations,
                    // A step out of sight that comes back with the app is built there.
                    getCurrentStep: () => index,
                    userState: answers,
                    completedSteps: completed,
                    stateData,
                    SubType: SubType as SubType,
                  }}
                />
              </StepFrame>
            ) : null,
          )}
        </Around>
        {footer?.(given)}
      </View>
    </StepCount>
  );
}

/** As a screen of its own it has no steps. */
export default function EmptyWizard() {
  return <AnimatedMultiStep />;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
