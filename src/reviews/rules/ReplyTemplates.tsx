/*
 * Lists the reply templates and lets one add, open or delete them. A single state says what the
 * drawer shows: the add button sets it to 'new', a row sets it to its template, and closing sets
 * it back to null. Deleting goes past the drawer, through a question and then remove. The list is
 * not changed by hand after a write; the hooks name the query to renew.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Button, confirm, DropdownMenuItem, Loaded, Row, Rows, Section } from '@/core/ui'
import { ReplyTemplateDrawer } from './ReplyTemplateDrawer'
import { type ReplyTemplate, useTemplates, useTemplateWrites } from './useTemplates'

/** Replies to choose from where one answers by hand; they are the whole company's. */
export function ReplyTemplates() {
  const { t } = useLanguage()
  // Loaded takes the whole query and calls its child with the templates. An empty list gets a line
  // of help in place of the rows.
  const found = useTemplates()
  // Adding and changing belong to the drawer, which calls the same hook for itself.
  const { remove } = useTemplateWrites()
  // Null keeps the drawer closed, 'new' opens an empty form, and a template opens that one for
  // editing.
  const [opened, open] = useState<ReplyTemplate | 'new' | null>(null)

  // Takes the name along with the id so that the question can say which template is about to go.
  const ask = async ({ id, name }: ReplyTemplate) => {
    const isSure = await confirm({
      title: t('googleReviews.templates.deleteTitle', { name }),
      text: t('googleReviews.templates.deleteText'),
      action: t('googleReviews.templates.delete'),
    })
    // Nothing is deleted until the question is answered with yes. The failure text is set in
    // useTemplateWrites, so the empty catch here just stops the rejection from going unhandled.
    if (isSure) await remove.mutateAsync(id).catch(() => {})
  }
  return (
    <Section
      title={t('googleReviews.reply.templates')}
      note={t('googleReviews.templates.note')}
      className="mt-8"
      tools={
        <Button variant="plain" icon={Plus} onClick={() => open('new')}>
          {t('googleReviews.templates.add')}
        </Button>
      }
    >
      <Loaded from={found}>
        {(templates) =>
          templates.length === 0 ? (
            <p className="k-help">{t('googleReviews.templates.none')}</p>
          ) : (
            <Rows>
              {templates.map((template) => (
                <Row
                  key={template.id}
                  title={template.name}
                  note={template.body}
                  value={t(`googleReviews.reply.${template.category}`)}
                  onOpen={() => open(template)}
                >
                  <ActionMenu label={t('googleReviews.templates.actions', { name: template.name })}>
                    <DropdownMenuItem onClick={() => ask(template)}>
                      {t('googleReviews.templates.delete')}
                    </DropdownMenuItem>
                  </ActionMenu>
                </Row>
              ))}
            </Rows>
          )
        }
      </Loaded>
      <ReplyTemplateDrawer template={opened} onClose={() => open(null)} />
    </Section>
  )
}
