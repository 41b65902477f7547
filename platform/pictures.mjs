// npm run pictures [-- NAME …]: the pictures of the website and the help centre, taken in the sample restaurant.
import { build, installPackages, run } from './prepare.mjs'

installPackages()
build({ stdio: ['inherit', 'ignore', 'inherit'] })
process.exit(run('node', ['platform/run.mjs', 'platform/pictures/take.ts', ...process.argv.slice(2)]))
