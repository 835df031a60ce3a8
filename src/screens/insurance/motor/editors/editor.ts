import type { Motor } from '../../shared/documents';

export type EditorProps = {
  motor: Motor;
  readAgain: () => Promise<unknown>;
  /** Leads back to the desk once it is saved. After a failure the editor stays as it is. */
  close: () => void;
};
