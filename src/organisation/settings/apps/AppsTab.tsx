import { InstallSection } from './InstallSection'
import { VersionPart } from './VersionPart'

export const AppsTab = () => (
  <>
    <VersionPart />
    <InstallSection />
  </>
)
