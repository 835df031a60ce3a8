/** `accuracy` is in metres, 0 when the phone tells none. */
export type Position = { latitude: number; longitude: number; accuracy: number };
export type PositionFailure = 'denied' | 'unavailable' | 'timeout';
export type PositionResult =
  | { position: Position; failure?: undefined }
  | { position?: undefined; failure: PositionFailure };

/** Why the app asks: shown on Android to somebody who has refused before. */
export type Rationale = { title: string; message: string; allow: string; deny: string };

export type Attempt = { precise: boolean; timeout: number; maximumAge: number };

type Coordinates = { latitude: number; longitude: number; accuracy: number | null };

export const found = ({ latitude, longitude, accuracy }: Coordinates): PositionResult => ({
  position: { latitude, longitude, accuracy: accuracy ?? 0 },
});

/** A quick, rough attempt first, since it also works indoors. The satellites are asked only when it fails. */
export async function searchPosition(ask: (attempt: Attempt) => Promise<PositionResult>) {
  const rough = await ask({ precise: false, timeout: 10_000, maximumAge: 60_000 });
  return rough.position ? rough : ask({ precise: true, timeout: 30_000, maximumAge: 60_000 });
}
