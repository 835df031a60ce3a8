import type { Motor } from '../../shared/documents';

export type EditorProps = {
  motor: Motor;
  /** Stores the changed fields; after a failure the editor stays as it is. */
  onSave: (changes: Record<string, unknown>) => Promise<void>;
};
