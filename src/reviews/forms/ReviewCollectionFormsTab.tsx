/*
 * Finds the connection in use, then the form of its branch, and shows the settings card for it.
 * Each step has its own loading and its own empty state: without a fitting connection there is
 * only a note, and without a form there is a button that creates one.
 */
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Loaded } from '@/core/ui'
import { QrCode } from 'lucide-react'
import {
  type GoogleConnection,
  placeName,
  useGoogleReviewsCredentials,
} from '../connection/useGoogleReviewsCredentials'
import './forms.css'
import { ReviewCollectionLocationCard } from './ReviewCollectionLocationCard'
import { useCollectionForm, useCreateForm } from './useCollectionForm'

/** The form that guests of the branch in use open from a code on their table. */
export function ReviewCollectionFormsTab({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  const found = useGoogleReviewsCredentials()
  return (
    <Loaded from={found}>
      {(connections) => {
        // The list already leaves out branches that the user may not work with, so an id from one
        // of those ends in the empty state too. So does a connection whose status is anything but
        // 'active'.
        const connection = connections.find(
          ({ id, connection_status }) => connection_status === 'active' && id === credentialsId,
        )
        return connection ? (
          <PlaceForm key={connection.id} connection={connection} />
        ) : (
          <EmptyState icon={QrCode} title={t('googleReviews.forms.noConnections')} />
        )
      }}
    </Loaded>
  )
}

/**
 * A component of its own because its hooks need a connection, and hooks cannot be called
 * conditionally inside the callback above. The keys on it and on the card make React start afresh
 * for another connection or form, so no draft or preview is carried over.
 */
function PlaceForm({ connection }: { connection: GoogleConnection }) {
  const { t } = useLanguage()
  const found = useCollectionForm(connection.branch_id)
  const create = useCreateForm(connection)
  return (
    <Loaded from={found}>
      {(form) =>
        form ? (
          <ReviewCollectionLocationCard key={form.id} connection={connection} form={form} />
        ) : (
          <EmptyState
            icon={QrCode}
            title={placeName(connection)}
            action={
              <Button variant="primary" busy={create.isPending} onClick={() => create.mutate()}>
                {t('googleReviews.forms.create')}
              </Button>
            }
          >
            {t('googleReviews.forms.note')}
          </EmptyState>
        )
      }
    </Loaded>
  )
}
