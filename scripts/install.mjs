import { spawn, spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

const [, major, minor] = /(\d+)\.(\d+)/.exec(JSON.parse(readFileSync('package.json', 'utf8')).engines.node).map(Number)
const [ownMajor, ownMinor] = process.versions.node.split('.').map(Number)
if (ownMajor < major || (ownMajor === major && ownMinor < minor)) {
  console.error(`Node.js ${major}.${minor} or newer is needed; this is ${process.versions.node}.`)
  process.exit(1)
}

const shell = process.platform === 'win32'

export const run = (command, args, options = {}) => spawnSync(command, args, { stdio: 'inherit', shell, ...options }).status ?? 1

/** Ends this process with the status of the first command that fails. */
export function must(command, ...args) {
  const status = run(command, args)
  if (status) process.exit(status)
}

/** The same for commands that run side by side. What each has said is printed when it ends. */
export async function mustAll(...commands) {
  const statuses = await Promise.all(commands.map(([command, ...args]) => new Promise(done => {
    const said = []
    const child = spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'], shell })
    for (const stream of [child.stdout, child.stderr]) stream.on('data', part => said.push(part))
    child.on('close', status => {
      process.stdout.write(Buffer.concat(said))
      done(status)
    })
  })))
  if (statuses.some(status => status !== 0)) process.exit(1)
}

const packages = file => {
  const { packages } = JSON.parse(readFileSync(file, 'utf8'))
  return Object.entries(packages).filter(([path]) => path)
}

/** Installs the packages of the lock file, unless they are there. */
export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  const there = existsSync(installed) && new Map(packages(installed).map(([path, { version }]) => [path, version]))
  const missing = packages('package-lock.json').some(([path, { version, optional }]) => !optional && !(there && there.get(path) === version))
  if (missing) must('npm', 'ci', '--no-fund', '--no-audit')
}

const onPath = () =>
  ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
    .flatMap(name => (process.env.PATH ?? '').split(process.platform === 'win32' ? ';' : ':').map(folder => `${folder}/${name}`))
    .find(existsSync)

/** Makes sure of a Chromium: one named by CHROMIUM or on the PATH, else Debian's package, else Playwright's own download. */
export function installChromium() {
  const found = process.env.CHROMIUM || onPath()
  if (found) return (process.env.CHROMIUM = found)
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    run('apt-get', ['update', '-qq'])
    run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'chromium', 'fonts-noto-cjk'], {
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    })
    const installed = onPath()
    if (installed) return (process.env.CHROMIUM = installed)
  }
  must('npx', 'playwright', 'install', 'chromium')
}
