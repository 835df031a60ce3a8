import type { Seeds } from '../engine/seeds';
import { addUser, specialPeople } from './users';

/** After everything that hands records to all users: special people have only what their feature gives them. */
export const after = ['users', 'contacts', 'leads', 'followups', 'credit', 'chat', 'organisation'];

export default function people(seeds: Seeds) {
  for (const person of specialPeople) addUser(seeds, person);
}
