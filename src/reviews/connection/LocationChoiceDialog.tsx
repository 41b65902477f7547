/*
 * Offers the places as radio buttons and passes the chosen one to `onLink`. The parent mounts it
 * when there is a choice to make and unmounts it to close it, so it is open for as long as it
 * exists. Its only state is the name of the chosen place.
 */
import { useState } from 'react'
import { inBold, useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  RadioGroup,
  SkeletonLines,
} from '@/core/ui'
import type { LocationChoice } from './useLocationChoice'

/**
 * Joins the first address line, the locality and the postal code. Missing parts leave no stray
 * commas, and a place without an address gives an empty string.
 */
const addressOf = ({ storefrontAddress: address }: LocationChoice) =>
  [address?.addressLines?.[0], address?.locality, address?.postalCode].filter(Boolean).join(', ')

/** Google's places, of which one is the branch. */
export function LocationChoiceDialog({
  branchName,
  locations,
  isLoading,
  fault,
  onLink,
  onClose,
}: {
  branchName: string
  locations: LocationChoice[]
  isLoading: boolean
  /** Why there is none to choose. */
  fault?: string
  /**
   * Closing after a successful link is up to the caller, so a failed one can leave the dialog as
   * it was.
   */
  onLink: (location: LocationChoice) => Promise<void>
  onClose: () => void
}) {
  const { t } = useLanguage()
  const [chosen, setChosen] = useState<string | null>(null)
  // Looked up by name in the current list. While nothing is chosen, or the name is no longer
  // listed, this is undefined and the link button stays disabled.
  const location = locations.find(({ name }) => name === chosen)
  // As the dialog is permanently open, any change of its open state is a wish to close it. Loading
  // is tested before emptiness, otherwise "nothing to choose" would show while the places are
  // still on their way. The asterisks around the branch's name mark it for `inBold`.
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('googleReviews.connections.chooseTitle')}</DialogTitle>
        </DialogHeader>
        {isLoading ? (
          <>
            <p className="k-soft">{t('googleReviews.connections.loadingLocations')}</p>
            <SkeletonLines />
          </>
        ) : locations.length === 0 ? (
          <>
            <p>{t('googleReviews.connections.nothingToChoose')}</p>
            {fault && <p className="text-red">{fault}</p>}
          </>
        ) : (
          <Field label={inBold(t('googleReviews.connections.chooseFor', { branch: `**${branchName}**` }))}>
            <RadioGroup
              className="max-h-80 overflow-auto"
              options={locations.map((one) => ({
                value: one.name,
                label: one.title ?? one.name,
                note: addressOf(one),
              }))}
              value={chosen}
              onValueChange={setChosen}
            />
          </Field>
        )}
        <DialogFooter>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <Button variant="primary" disabled={!location} onClick={() => onLink(location!)}>
            {t('googleReviews.connections.link')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
