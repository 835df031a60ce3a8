import { found, searchPosition, type Attempt, type PositionResult, type Rationale } from './positionSearch';

export type { Position, PositionFailure, PositionResult } from './positionSearch';

const read = ({ precise, timeout, maximumAge }: Attempt) =>
  new Promise<PositionResult>((resolve) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(found(coords)),
      ({ code }) => resolve({ failure: code === 1 ? 'denied' : code === 2 ? 'unavailable' : 'timeout' }),
      { enableHighAccuracy: precise, timeout, maximumAge },
    ),
  );

/** The browser asks for the permission by itself. */
export const getPosition = async (_rationale?: Rationale): Promise<PositionResult> =>
  navigator.geolocation ? searchPosition(read) : { failure: 'unavailable' };
