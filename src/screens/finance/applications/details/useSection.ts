import type { TypedDocumentNode } from '@apollo/client';

import { useFilled, usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import type { StepProps } from '@/components/forms/wizard/AnimatedMultiStep';
import { useCorrection } from '@/hooks/useCorrection';
import { UPDATEMYLOANCUST } from '@/screens/leads/shared/finance/documents';

import type { OfRecord } from '../../shared/papers';
import { sectionOf, type Section, type Texts } from './sections';

type Inner = 'PresentAddress' | 'PermAddress' | 'CompanyDetails';
/** What each step last submitted. */
export type Submitted = Record<Inner | 'CustDetails', Section>;

/** What the wizard hands to each step, under the name `SubType`. */
export type Application = {
  stored?: (Section & { [Name in Inner]?: Section | null }) | null;
  papers: OfRecord & { type: 'Loan' | 'CreditCard' };
  /** Without one, nothing can be stored: the steps only show the record. */
  mutation?: TypedDocumentNode<unknown, { Input?: unknown }>;
  Id: string;
  readAgain: () => Promise<unknown>;
  onSaved: () => void;
  finish: () => void;
};
export type Step = StepProps<Submitted, Application>;

/** A step's form. Its button moves on once the section is stored, under each of these names. */
export function useSection(
  { saveState, next, SubType: application }: Step,
  names: readonly (keyof Submitted)[],
  start: Texts,
) {
  const form = usePlatformForm<Texts>({ mode: 'all', defaultValues: start });
  const { mutation, Id, readAgain, onSaved } = application;
  const sections = (): Partial<Submitted> =>
    Object.fromEntries(names.map((name) => [name, sectionOf(form.getValues())]));
  const [save, busy] = useCorrection(mutation ?? UPDATEMYLOANCUST, {
    forms: [form.control],
    readAgain,
    variables: () => ({ Input: { CustDetails: sections().CustDetails ?? sections(), Id } }),
  });
  const onClick = form.handleSubmit(async () => {
    if (mutation) {
      if (!(await save()).ok) return;
      onSaved();
    }
    saveState(sections());
    next();
  });
  const { errors, isValid } = form.formState;
  return {
    ...form,
    filled: useFilled(form.control),
    button: { text: 'Next', errors, waits: !isValid, busy, onClick },
  };
}

/** What was just submitted is newer than the record, which is still being read again. */
export const latest = ({ getState, SubType: application }: Step, name: Inner) =>
  getState()[name] ?? application.stored?.[name];
