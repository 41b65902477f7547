/*
 * Puts the staff package content on the shared package page at its canonical path.
 */
import type { SitePage } from '../frame/page'
import { PackagePage } from '../packages/PackagePage'
import { staffPackage } from './content'

export default [{ path: staffPackage.canonical, page: <PackagePage {...staffPackage} /> }] satisfies SitePage[]
