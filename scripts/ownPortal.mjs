import { readFileSync } from 'node:fs'
import util from 'node:util'

/** Where tests and figures have their client. One for trying out must not lie where somebody puts it online. */
export const clientFolder = '.cache/client'
process.env.CLIENT_FOLDER = clientFolder

// Whatever the settings of this machine say, they talk to the portal of their checkout: the environment goes over every file.
Object.assign(process.env, util.parseEnv(readFileSync('.env', 'utf8')))
