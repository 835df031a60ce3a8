import { getMutationFromObj } from '@/graphql/builder';
import { userSelection, type UserWithParts } from '@/graphql/me';
import { graphql } from '@/graphql/tada';
import type { Kyc } from '@/utils/me';
import type { UploadFile } from '@/utils/uploads';

export const UPDATEMYKYC = getMutationFromObj<
  { UpdateMyKyc?: UserWithParts | null },
  { Kyc: Kyc; File1?: UploadFile | null; File2?: UploadFile | null; Field: string }
>('UpdateMyKyc', userSelection, null, { Kyc: 'Map', File1: 'Upload', File2: 'Upload', Field: 'String!' });

export const ACCEPTMYTERMS = graphql(`
  mutation AcceptMyTerms($UserId: Id!) {
    AcceptMyTerms(UserId: $UserId)
  }
`);
