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
      if (code !== 0 || name === 'tests' || name === 'roads') console.log(output.trimEnd())
      if (code !== 0 && help) console.log(`→ ${help}`)
      if (code !== 0) failures.push(`✗ ${name}\n${output.trimEnd().split('\n').slice(-150).join('\n')}`)
      resolve(code === 0)
    })
  })
}

installPackages()
const chosen = steps.filter(([name]) => wanted.length === 0 || wanted.some((word) => name.startsWith(word)))
const named = (...names) => chosen.filter(([name]) => names.includes(name))
const quick = chosen.filter((step) => !named('tests', 'roads').includes(step))
const results = await Promise.all(quick.map(execute))
for (const step of named('tests')) results.push(await execute(step))
if (named('roads').length) {
  findBrowser()
  build()
  for (const step of named('roads')) results.push(await execute(step))
}
// said once more, as whoever keeps only the end of this output must see it, too
if (failures.length) console.log(`\nWhat failed:\n${failures.join('\n\n')}`)
process.exit(results.every(Boolean) ? 0 : 1)
