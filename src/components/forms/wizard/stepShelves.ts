import { enteredIn, Shelf, type Pieces } from '@/entries/unsent';

/** By the steps' builds. */
export type StepPieces = Record<string, Pieces>;

/** Each step of a wizard has a shelf of its own: what stands there is about the answers that it was built on. */
export class StepShelves {
  private readonly shelves = new Map<string, Shelf>();

  constructor(private readonly restored: StepPieces = {}) {}

  of(build: string, isBuiltAfresh = false) {
    const own = this.shelves.get(build) ?? new Shelf(this.restored[build], !isBuiltAfresh);
    this.shelves.set(build, own);
    return own;
  }

  pieces = (builds: readonly string[]): StepPieces =>
    Object.fromEntries(builds.map((build) => [build, this.of(build).pieces()]));

  /** What was entered in these steps. */
  entries = (builds: readonly string[]): unknown[] =>
    Object.values(this.pieces(builds)).flatMap((pieces) =>
      Object.values(pieces).flatMap((piece) => Object.values(enteredIn(piece))),
    );
}
