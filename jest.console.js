const { format } = require('node:util');

// A warning among hundreds of tests is read by nobody: one that its test does not expect fails it.
const heard = [];
for (const level of ['warn', 'error']) {
  const print = console[level];
  console[level] = (...words) => {
    heard.push(new Error(format(...words)));
    print(...words);
  };
}
afterEach(() => {
  const [first] = heard.splice(0);
  if (first) throw first;
});
