import { NavigationRouteContext } from '@react-navigation/native';
import { Fragment, use, useState, type ComponentType, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { isOnItsWay } from '@/entries/resting';
import { enteredIn } from '@/entries/unsent';
import { useKeeping, useSlot } from '@/entries/useKept';
import { useStayOffline } from '@/entries/useStayOffline';
import { showMessage } from '@/utils/flash';
import { STILL_SENDING } from '@/utils/plainWords';
import { isWished } from '@/utils/presses';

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
  /**
   * Starts over, without any answers or with these: nothing that a step holds or still waits for reaches the new round. With
   * those of an earlier round `again`, the steps stand as they were left there.
   */
  refresh: (answers?: Partial<Answers>, step?: number, again?: Partial<Answers>) => void;
  /** The answers of the rounds that have given way to others. */
  getEarlier: () => readonly Partial<Answers>[];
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

/** Where a wizard stands. */
type Progress = {
  current: number;
  /** The step shown before. */
  previous: number;
  completed: readonly number[];
  /** All that were shown. */
  seen: readonly number[];
  /** Tells the rounds apart: each time the wizard starts over, another one begins. */
  round: number;
};
type Round<Answers extends object> = { answers: Partial<Answers>; progress: Progress };
type State<Answers extends object> = Round<Answers> & { earlier: readonly Round<Answers>[] };

/** What comes back when the phone has ended the app: the answers, where the user was, and each step's entries. */
type Kept<Answers extends object> = Partial<Round<Answers>> & { steps?: StepPieces };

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
  useStayOffline();
  const { t } = useTranslation();
  const routeKey = use(NavigationRouteContext)?.key;
  const [start] = useState<Kept<Answers>>({
    answers: stateData ?? {},
    progress: undefined,
    steps: undefined,
  });
  const slot = useSlot(start);
  const { answers: keptAnswers = {}, progress: keptProgress, steps: keptSteps } = slot.restored ?? {};
  const [{ answers, progress, earlier }, setState] = useState<State<Answers>>(() => {
    const isBack = keptProgress && steps[keptProgress.current];
    const current = isBack ? keptProgress.current : initialStep;
    const begun = { completed: [], seen: [], round: 0, ...(isBack && keptProgress) };
    return {
      answers: isBack ? keptAnswers : (stateData ?? {}),
      progress: { ...begun, current, previous: current },
      earlier: [],
    };
  });
  const { current, previous, completed, seen, round } = progress;
  const last = steps.length - 1;
  const nameOf = (step: number) => `${round} ${step}`;
  const [shelves] = useState(() => new StepShelves(keptSteps));
  const shown = [...steps.keys()].filter(
    (index) => index === current || (seen.includes(index) && !steps[index]?.afresh),
  );
  const read = () => ({ answers, progress, steps: shelves.pieces(shown.map(nameOf)) });
  useKeeping(slot, () => ({ before: start, now: read() }), {
    entered: () => [
      ...shelves.entries(shown.map(nameOf)),
      ...Object.values(enteredIn({ before: start.answers ?? {}, now: answers })),
    ],
  });

  /** One that waited for the server may find the user elsewhere. */
  const change = (next: (now: State<Answers>) => State<Answers>) =>
    setState((now) => (now.progress.round === round ? next(now) : now));

  const show = (step: number, done?: readonly number[]) => {
    // What an earlier step would take now is not in the save that is under way.
    if (step < current && isWished() && isOnItsWay(routeKey))
      return showMessage({ message: t(STILL_SENDING) });
    change((now) => {
      const { current: from, completed: before, seen: others } = now.progress;
      if (done && from !== current) return now;
      const moved = { current: step, previous: from, completed: done ?? before, seen: [...others, from] };
      return { ...now, progress: { ...moved, round } };
    });
  };
  const operations: WizardOperations<Answers> = {
    next: () => current < last && show(current + 1, [...completed, current]),
    back: () => current > 0 && show(current - 1),
    setCurrentStep: (step) => show(step),
    saveState: (patch) => change((now) => ({ ...now, answers: { ...now.answers, ...patch } })),
    getState: () => answers,
    getCurrentStep: () => current,
    getTotalSteps: () => steps.length,
    submit: () => current === last && onFinish?.(),
    refresh: (begun = {}, step = 0, again) =>
      setState(({ earlier: others, ...now }) => {
        const rounds = [...others, now];
        const left = rounds.find((one) => one.answers === again);
        const next = 1 + Math.max(...rounds.map((one) => one.progress.round));
        const fresh = { completed: [], seen: [], round: next };
        return {
          answers: begun,
          progress: { ...fresh, ...left?.progress, current: step, previous: now.progress.current },
          earlier: rounds.filter((one) => one !== left),
        };
      }),
    getEarlier: () => earlier.map((one) => one.answers),
  };
  const given = { ...operations, props: props as Extra };

  return (
    <StepCount value={steps.length}>
      <View style={styles.fill}>
        {header?.(given)}
        {/* Opened as a screen of its own it has no steps, only the way back. */}
        {!steps[current] && !header && <ScreenHeader />}
        <Around key={round}>
          {steps.map(({ component: Step, afresh }, index) =>
            shown.includes(index) ? (
              <StepFrame
                key={nameOf(index)}
                name={nameOf(index)}
                shelf={shelves.of(nameOf(index), afresh)}
                shown={index === current}
                direction={Math.sign(current - previous)}
                duration={duration}
                style={contentStyle}
              >
                <Step
                  {...operations}
                  // A step out of sight that comes back with the app is built there.
                  getCurrentStep={() => index}
                  userState={answers}
                  completedSteps={completed}
                  stateData={stateData}
                  SubType={SubType as SubType}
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
