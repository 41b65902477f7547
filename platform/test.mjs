// npm test: everything that must hold before a change is kept. npm test -- roads runs only the steps named.
import { spawn } from 'node:child_process'
import { findBrowser } from './browser.mjs'
import { build, installPackages, root } from './prepare.mjs'

const wanted = process.argv.slice(2)
const steps = [
  ['format', 'oxfmt --check', 'npx oxfmt puts it right'],
  ['lint', 'oxlint --type-aware'],
  ['types', 'tsc -p tsconfig.json'],
  ['types of the screens', 'tsc -p tsconfig.screens.json'],
  ['types of the tables', 'node platform/run.mjs platform/backend/types/generate.ts --check', 'npm run types'],
  ['tests', 'vitest run'],
  ['roads', 'vitest run --config e2e/vitest.config.ts'],
]

const unknown = wanted.filter((word) => !steps.some(([name]) => name.startsWith(word)))
if (unknown.length) {
  console.error(`There is no step ${unknown.join(', ')}; there are ${steps.map(([name]) => name).join(', ')}.`)
  process.exit(1)
}

/** What the steps that failed have said. */
const failures = []

function execute([name, command, help]) {
  return new Promise((resolve) => {
    const started = Date.now()
    const child = spawn(command, {
      cwd: root,
      shell: true,
      env: { ...process.env, PATH: `${root}node_modules/.bin:${process.env.PATH}` },
    })
    let output = ''
    child.stdout.on('data', (data) => (output += data))
    child.stderr.on('data', (data) => (output += data))
    child.on('close', (code) => {
      const seconds = ((Date.now() - started) / 1000).toFixed(1)
      console.log(`${code === 0 ? '✓' : '✗'} ${name} (${seconds} s)`)
      if (name === 'tests' || name === 'roads') console.log(output.trimEnd())
      if (code !== 0) failures.push({ name, help, lines: output.trimEnd().split('\n').slice(-150) })
      resolve(code === 0)
    })
  })
}

const order = ({ name }) => steps.findIndex(([step]) => step === name)

function tellFailures() {
  if (failures.length) console.log('\nWhat failed:')
  const known = new Set()
  for (const { name, help, lines } of failures.toSorted((one, other) => order(one) - order(other))) {
    // the screens are checked twice, and most faults are found both times
    const isOfTypes = name.startsWith('types')
    const news = isOfTypes ? lines.filter((line) => !known.has(line)) : lines
    if (isOfTypes) for (const line of lines) known.add(line)
    console.log([`✗ ${name}`, ...(news.length ? news : ['as above']), ...(help ? [`→ ${help}`] : []), ''].join('\n'))
  }
}

installPackages()
const chosen = steps.filter(([name]) => wanted.length === 0 || wanted.some((word) => name.startsWith(word)))
const named = (...names) => chosen.filter(([name]) => names.includes(name))
const quick = chosen.filter((step) => !named('tests', 'roads').includes(step))
const results = await Promise.all(quick.map(execute))
const isLong = quick.length < chosen.length
// whoever waits for the tests can mend these meanwhile; whoever keeps only the end of this output sees them there, too
if (isLong) tellFailures()
for (const step of named('tests')) results.push(await execute(step))
if (named('roads').length) {
  findBrowser()
  build()
  for (const step of named('roads')) results.push(await execute(step))
}
tellFailures()
process.exit(results.every(Boolean) ? 0 : 1)
