// No screen uses this.
import type { FieldDesc } from '@/graphql/described';
import { Model } from '@/graphql/model';

const field = (type: string, more?: FieldDesc): FieldDesc => ({
  type,
  query: true,
  show: true,
  editable: true,
  value: '',
  unique: false,
  ...more,
});

export const CourseObj = {
  Id: field('string', { show: false, editable: false, unique: true }),
  Name: field('string', { editable: false }),
  Type: field('string', { editable: false }),
  NoOfMins: field('number'),
  OrderNo: field('number'),
  Img: field('string'),
  QuizId: field('string'),
  Quiz: { type: 'model', modelName: 'Quiz', query: true, show: true, editable: false },
} satisfies Record<string, FieldDesc>;

export const models = { Course: new Model('Course', CourseObj) };
