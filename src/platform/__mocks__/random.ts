/** Tests run on Node, whose secure source is the browser's. */
export * from '../random.web';
