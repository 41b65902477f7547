/*
 * Publishes the HACCP page under the path its own content names.
 */
import type { SitePage } from '../frame/page'
import { PackagePage } from '../packages/PackagePage'
import { haccpSystem } from './content'

export default [{ path: haccpSystem.canonical, page: <PackagePage {...haccpSystem} /> }] satisfies SitePage[]
