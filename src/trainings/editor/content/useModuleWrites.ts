/*
 * Adds modules to a training and changes their title or description. Both writes go through
 * useWriting, which turns a failure into a notice and false, and after a success has the module
 * list read anew.
 */
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData } from '@/core/queries'
import { type Module, useWriting } from '../useTraining'

type ModuleWords = Pick<Module, 'title' | 'description'>

/** Both answer false when nothing was saved. */
export function useModuleWrites() {
  const write = useWriting()
  return {
    // The caller makes the id, so that the update given as the second way reaches the very row
    // that the insert was for.
    create: (module: ModuleWords & { id: string; training_id: string }) =>
      write(
        addOnce(
          backendClient.from('training_modules').insert(module),
          () => backendClient.from('training_modules').update(module).eq('id', module.id),
          module,
        ),
        'trainings.moduleAdded',
      ),
    update: (id: string, changes: Partial<ModuleWords>) =>
      write(
        fetchData(backendClient.from('training_modules').update(changes).eq('id', id).select(['id']).single()),
        'trainings.moduleUpdated',
      ),
  }
}
