const { format } = require('node:util');

// A warning among hundreds of tests is read by nobody: one that its test does not expect fails it.
const heard = [];
for (const level of ['warn', 'error']) {
  const print = console[level];
  console[level] = (...words) => {
    const warning = format(...words);
    // An animation moves on and ends when the machine lets it, also between two steps of a test.
    if (/^An update to (Animated\(|StackView )/.test(warning)) return;
    heard.push(new Error(warning));
    print(...words);
  };
}
afterEach(() => {
  const [first] = heard.splice(0);
  if (first) throw first;
});
