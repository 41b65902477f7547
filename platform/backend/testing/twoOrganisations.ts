/*
 * Builds a backend over a test database and fills it with two organisations, so that a test can
 * try what people of one may do beside the other. The schema is loosened first, then the
 * organisations are seeded, and the returned helpers add rows, people and client connections to
 * that same database. People are only ids until a connection signs a token for them. Call close at
 * the end, or the temporary folder stays behind.
 */
import { randomUUID } from 'node:crypto'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Connection } from '@/core/client/connection'
import { createApplication } from '../application'
import { signAccessToken } from '../auth/tokens'
import type { Backend } from '../backend'
import { readSettings } from '../settings'
import { type TestDatabase, testDatabase } from './database'

/**
 * No session row is written for the sid. It passes until a test inserts it into auth.ended_here,
 * after which access.me() gives null for it.
 */
export interface Person {
  uid: string
  sid: string
}

export interface Place {
  organization: string
  branch: string
  admin: Person
  /** Somebody with these flags in these modules, working in the branch unless told otherwise. */
  employee: (modules: Record<string, string[]>, branch?: string) => Promise<Person>
}

/**
 * Marks a connection that needs no server: its requests are answered within the process unless the
 * caller passes its own send. Another url goes through the real fetch.
 */
const WITHOUT_SERVER = 'http://backend'

/**
 * Requests reach the application's handlers without a port being opened. Each call makes a new
 * application over the same backend.
 */
function askDirectly(backend: Backend): typeof fetch {
  const application = createApplication(backend)
  return async (address, init) => application.request(address as string, init)
}

/** A backend in memory with two organisations that have nothing to do with each other. */
export async function twoOrganisations(open: () => Promise<TestDatabase> = testDatabase) {
  const folder = mkdtempSync(join(tmpdir(), 'kelmora-'))
  const database = await open()
  const logged: string[] = []
  const backend: Backend = {
    database,
    settings: readSettings({ DATA_FOLDER: folder, SECRET: randomUUID() }),
    // Keeps the texts for the test to read and drops the level; void hides the number that push
    // returns.
    log: (_level, text) => void logged.push(text),
  }
  // a session passes until the test ends it, and a row needs only what the test is about
  await database.exec(`
    create table auth.ended_here (sid uuid);
    grant select on auth.ended_here to public;
    create or replace function access.me() returns uuid language sql stable security definer as
      'select case when not exists (select from auth.ended_here where sid = access.sid()) then access.uid() end';
    do $$ declare item record; begin
      for item in
        select attrelid::regclass as target, attname from pg_attribute join pg_class on pg_class.oid = attrelid
        where relnamespace = 'public'::regnamespace and relkind = 'r' and attnum > 0 and attnotnull
          and attnum <> all (select unnest(conkey) from pg_constraint where conrelid = attrelid and contype = 'p')
      loop
        execute format('alter table %s alter column %I drop not null', item.target, item.attname);
      end loop;
    end $$`)
  // In the replica role PostgreSQL skips ordinary triggers, and with them the foreign key checks,
  // so a row can go in before or without those it refers to. Primary keys and unique indexes still
  // hold. The role goes back to origin afterwards, so that what the test does next meets the
  // triggers again.
  const seed = (sql: string) =>
    database.exec(`set session_replication_role = replica; ${sql}; set session_replication_role = origin`)

  async function place(name: string): Promise<Place> {
    const [organization, branch] = [randomUUID(), randomUUID()]
    await seed(`
      insert into organizations (id, name, status) values ('${organization}', '${name}', 'active');
      insert into branches (id, name, organization_id) values ('${branch}', '${name}', '${organization}')`)
    // The role serves as the full name, too.
    const person = async (role: string) => {
      const uid = randomUUID()
      await seed(`
        insert into staff.people (id, full_name) values ('${uid}', '${role}');
        insert into organization_members (user_id, organization_id) values ('${uid}', '${organization}');
        insert into staff.employments (user_id, organization_id, full_name) values ('${uid}', '${organization}', '${role}');
        insert into user_roles (user_id, organization_id, role) values ('${uid}', '${organization}', '${role}')`)
      return { uid, sid: randomUUID() }
    }
    return {
      organization,
      branch,
      admin: await person('admin'),
      // Passing another branch changes only where the person works; the membership and the flags
      // stay with this organisation.
      async employee(modules, works = branch) {
        const made = await person('member')
        await seed(`
          insert into employee_branches (user_id, branch_id, organization_id)
          values ('${made.uid}', '${works}', '${organization}')`)
        // Flags are column names: { stock: ['can_edit'] } inserts has_access and can_edit, both
        // true. An empty list still gives has_access, and a module that is not named gets no row.
        for (const [module, flags] of Object.entries(modules))
          await seed(`
            insert into user_permissions (user_id, organization_id, module_name, ${['has_access', ...flags].join(', ')})
            values ('${made.uid}', '${organization}', '${module}', ${['has_access', ...flags].map(() => true).join(', ')})`)
        return made
      },
    }
  }

  return {
    backend,
    logged,
    seed,
    north: await place('North'),
    south: await place('South'),
    /** One more organisation. */
    place,
    /** What the parts of the client need to speak for a person, or for a guest, to this backend or to a server at `url`. */
    async connection(
      person: Person | null,
      url = WITHOUT_SERVER,
      send = url === WITHOUT_SERVER ? askDirectly(backend) : fetch,
    ): Promise<Connection> {
      // Signed once, so the connection gives the same token on every request; for a guest it is
      // null.
      const token = person && (await signAccessToken(backend, person.uid, person.sid, 3600))
      return { url, key: 'public-key', fetch: send, accessToken: () => Promise.resolve(token) }
    },
    async close() {
      await database.close()
      rmSync(folder, { recursive: true, force: true })
    },
  }
}
