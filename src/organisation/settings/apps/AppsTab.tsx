/*
 * Stacks the running version, the ways to install and the till window; the latter two may render
 * nothing.
 */
import { InstallSection } from './InstallSection'
import { TillWindowSection } from './TillWindowSection'
import { VersionPart } from './VersionPart'

export const AppsTab = () => (
  <>
    <VersionPart />
    <InstallSection />
    <TillWindowSection />
  </>
)
