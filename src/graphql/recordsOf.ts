import { graphql } from './tada';

/**
 * Finds the records of a reference list, such as `recordsOf('Insurers', 'Name Slug')`: how many there are, and these
 * fields of each. Typed by the schema like any written document. Some lists insist on their filters: `'Filters!'`.
 */
export const recordsOf = <
  const List extends string,
  const Fields extends string,
  const Given extends 'Filters' | 'Filters!' = 'Filters',
>(
  list: List,
  fields: Fields,
  given = 'Filters' as Given,
) =>
  graphql(`
    query ${list}($Filters: ${given}) {
      ${list}(Filters: $Filters) {
        Count
        ${list} {
          ${fields}
        }
      }
    }
  `);

/** The names of a reference list, without their number. */
export const namesOf = <const List extends string>(list: List) =>
  graphql(`
    query ${list}($Filters: Filters) {
      ${list}(Filters: $Filters) {
        ${list} {
          Name
        }
      }
    }
  `);
