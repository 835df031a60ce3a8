import { Input } from '../fields/Input';
import type { ListQuery } from '../picker/settings';
import { ASelect } from '../selects/ASelect';
import type { FormControl } from './types';
import { useForm } from './useForm';
import { usePlatformForm } from './usePlatformForm';

type Lead = {
  Owner: { Name: string };
  Holder: { Pan: string }[];
  Product?: { value: string; label: string };
};
declare const PRODUCTS: ListQuery<{ Products: { Count: number; Products: { Id: string; Name: string }[] } }>;
declare function Shared(props: { control: FormControl<{ mobile: string; email?: string }> }): null;

/** Read by the type check alone: each line below an expected error must not compile. */
export function Names() {
  const { control, getValues } = useForm<Lead>();
  const platform = usePlatformForm({ defaultValues: { mobile: '' } });
  const untyped = useForm();
  const longer = useForm<{ mobile: string; town: string }>();
  const pan: string | null | undefined = getValues('Holder.0.Pan');
  return (
    <>
      <Input control={control} name="Owner.Name" defaultValue={pan} />
      <Input control={platform.control} name="mobile" />
      <ASelect control={control} name="Product" query={PRODUCTS} itemKey="Id" disp={['Name']} />
      <Shared control={platform.control} />
      <Shared control={longer.control} />
      {/* @ts-expect-error -- a form without the fields that are shared */}
      <Shared control={control} />
      {/* @ts-expect-error -- a misspelt name */}
      <Input control={control} name="Owner.Nmae" />
      {/* @ts-expect-error -- a name of another form */}
      <Input control={platform.control} name="Owner.Name" />
      {/* @ts-expect-error -- a form that names no values has no fields */}
      <Input control={untyped.control} name="Name" />
      {/* @ts-expect-error -- a member that the list's records lack */}
      <ASelect control={control} name="Product" query={PRODUCTS} itemKey="Id" disp={['Label']} />
      {/* @ts-expect-error -- a condition without an operator */}
      <ASelect control={control} name="Product" query={PRODUCTS} itemKey="Id" conditions={['Id=1']} />
    </>
  );
}
