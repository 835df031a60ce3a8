import { useRoute } from '@react-navigation/native';
import {
  createContext,
  use,
  useEffect,
  useEffectEvent,
  useState,
  type ComponentProps,
  type ComponentType,
  type ReactNode,
} from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import {
  AnimatedMultiStep,
  type StepProps,
  type WizardStep,
} from '@/components/forms/wizard/AnimatedMultiStep';
import { HeaderWithSteps } from '@/components/forms/wizard/HeaderWithSteps';
import { Loaded } from '@/components/ui/Loaded';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { dropTyped } from '@/entries/typed';
import { Shelf } from '@/entries/unsent';
import { ShelfContext, useKeeping, useSlot, type Slot } from '@/entries/useKept';
import { askFirst, everything } from '@/entries/useTyped';
import { MYCONTACTS } from '@/graphql/queries';
import { useBackButton } from '@/hooks/useBackButton';
import { useNav } from '@/hooks/useNav';
import { isKnown, useRead } from '@/hooks/useRead';
import { FormContext, useOwnForm } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';

import { AddCustomer } from './AddCustomer';
import { answersFor, type Customer, type LeadAnswers } from './customer';
import { withoutRecord, withRecord, type KeptWizard } from './keptWizard';

export type { LeadAnswers };

/** What a step is given. `Own` are the product's answers; `SubType` is whatever its wizard hands to every step. */
export type LeadStepProps<Own extends object = object, SubType = unknown> = StepProps<
  LeadAnswers & Own,
  SubType
>;

export type LeadStep<Own extends object = object, SubType = unknown> = Omit<
  WizardStep<LeadAnswers & Own, SubType>,
  'name'
> & {
  /** Of the header; looked up in the translations. */
  title?: string;
  /** "clear" has no ground of its own; with "none" only the phone's back button leads back. */
  header?: 'clear' | 'none';
  /** Back leaves the wizard: the steps before this one must not be sent again. */
  leaves?: boolean;
};

type ForCustomer = Pick<ComponentProps<typeof AddCustomer>, 'type' | 'producttype'>;

type Props<Own extends object, SubType> = {
  /** Their components must stay the same from one drawing to the next. */
  steps: readonly LeadStep<Own, SubType>[];
  /** Makes it a partner's wizard, which begins with the customer step. */
  customer?: ForCustomer | false;
  stateData?: Partial<LeadAnswers & Own>;
  /** Counts the customer step too. Back from this step leaves the wizard. */
  initialStep?: number;
  SubType?: SubType;
  /** Whether the header has the home button. */
  home?: boolean;
  /** The header's ground. */
  Color?: string;
  /** In place of closing the screen, for a wizard that stands inside another one. */
  onLeave?: () => void;
};

const nothingKept: KeptWizard = { ContactId: undefined, wizard: {} };

const CustomerContext = createContext<ForCustomer | false | undefined>(undefined);

/**
 * Another customer has a wizard of his own: nothing that was entered, asked or made for this one reaches him. Whoever was
 * chosen before finds his own again.
 */
function CustomerStep({ saveState, next, refresh, stateData, ...step }: LeadStepProps) {
  const { key } = useRoute();
  const goOn: ComponentProps<typeof AddCustomer>['onChosen'] = (customer, before) => {
    if (before === step.getState()) {
      saveState(customer);
      return next();
    }
    const his: unknown[] = Object.values(customer.Contact);
    // Nobody is asked about the others any more.
    dropTyped(key, ({ worth, now }) => worth !== 'return' && !his.includes(now()));
    refresh({ ...stateData, ...before, ...customer }, step.getCurrentStep() + 1, before);
  };
  return <AddCustomer {...use(CustomerContext)} {...step} onChosen={goOn} />;
}

/** What the steps about one customer share beside the answers: they are one form. */
function OneCustomer({ children }: { children: ReactNode }) {
  return <FormContext value={useOwnForm()}>{children}</FormContext>;
}

/**
 * The frame of every wizard that makes a lead: one list of steps serves the partner's and the customer's. For a known
 * customer it begins behind the customer step, once his record has been read: the opener may know less of him.
 */
export function LeadWizard<Own extends object = object, SubType = undefined>(props: Props<Own, SubType>) {
  const params = useRoute().params as { selectedContact?: Customer } | undefined;
  const slot = useSlot(nothingKept);
  const { restored } = slot;
  const opened = props.customer ? params?.selectedContact : undefined;
  // What comes back with the app may be about another customer by then.
  const given = restored && restored.ContactId !== opened?.Id ? undefined : opened;
  const Id = restored?.ContactId ?? given?.Id;
  const read = useRead(MYCONTACTS, { Filters: { Conditions: [`Id,=,${Id}`] } }, { skip: !Id, silent: true });
  if (Id && !isKnown(read))
    return (
      <View style={styles.page}>
        <ScreenHeader />
        <Loaded read={read} />
      </View>
    );
  const [record] = read.rows;
  return (
    <Lasting slot={slot} record={record}>
      <Wizard {...props} given={given?.Id && given.Id === record?.Id ? record : given} />
    </Lasting>
  );
}

type LastingProps = { slot: Slot<KeptWizard>; record?: Customer; children: ReactNode };

/** Brings the wizard back with its customer as he is now, and leaves it out when he is gone. */
function Lasting({ slot, record, children }: LastingProps) {
  const { t } = useTranslation();
  const { ContactId, wizard } = slot.restored ?? nothingKept;
  const isGone = Boolean(ContactId && !record);
  const [shelf] = useState(() => new Shelf(isGone ? {} : record ? withRecord(wizard, record) : wizard));
  const tell = useEffectEvent(() => {
    const message = 'What you entered here was left out: the record has changed since.';
    if (isGone) showMessage({ message: t(message), type: 'warning' });
  });
  useEffect(() => tell(), []);
  // The wizard itself tells what was entered.
  useKeeping(slot, () => ({ before: nothingKept, now: withoutRecord(shelf.pieces()) }), {
    entered: () => [],
  });
  return <ShelfContext value={shelf}>{children}</ShelfContext>;
}

function Wizard<Own extends object, SubType>({
  steps,
  customer,
  initialStep = 0,
  home = true,
  Color,
  onLeave,
  given,
  ...start
}: Props<Own, SubType> & { given?: Customer }) {
  const nav = useNav();
  const { Colors, Fonts } = useTheme();
  // The step knows only the answers that all wizards share, and leaves the product's alone.
  const component = CustomerStep as unknown as ComponentType<LeadStepProps<Own, SubType>>;
  const all = customer ? [{ title: 'AddCustomer', component, afresh: true }, ...steps] : steps;
  const titles = all.map(({ title = '' }) => title);
  const clear = {
    Color: 'transparent',
    iconcolor: Colors.primary,
    textStyle: [Fonts.small, Fonts.fw500, Fonts.center, { color: Colors.primary }],
  };

  const leave = onLeave ? () => askFirst(onLeave, everything) : nav.goBack;
  // The frame adds nothing to the product's own answers.
  const known = (given && answersFor(given)) as Partial<LeadAnswers & Own>;

  return (
    <CustomerContext value={customer}>
      <View style={[styles.page, { backgroundColor: Colors.white }]}>
        <AnimatedMultiStep<LeadAnswers & Own, SubType>
          {...start}
          initialStep={given?.Id ? initialStep + 1 : initialStep}
          stateData={{ ...start.stateData, ...known }}
          around={OneCustomer}
          steps={all.map((step, index) => ({ ...step, name: `${index}` }))}
          header={({ getCurrentStep, back }) => {
            const at = getCurrentStep();
            const step = all[at];
            const goBack = at <= initialStep || step?.leaves ? leave : back;
            if (step?.header === 'none') return <BackKey key={at} action={goBack} />;
            return (
              <HeaderWithSteps
                Color={Color}
                {...(step?.header === 'clear' && clear)}
                currentStep={at}
                stepNames={titles}
                back={goBack}
                noback
                home={home}
              />
            );
          }}
        />
      </View>
    </CustomerContext>
  );
}

function BackKey({ action }: { action: () => void }) {
  useBackButton(action);
  return null;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
