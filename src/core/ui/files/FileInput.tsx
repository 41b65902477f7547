import type { ComponentProps } from 'react'

/** The browser's way to files. `hidden`, with a ref, it opens at the press of any button: `chooser.current?.click()`. */
export const FileInput = ({
  onFiles,
  ...rest
}: Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> & {
  /** At least one. */
  onFiles: (files: File[]) => unknown
}) => (
  <input
    {...rest}
    type="file"
    onChange={({ target }) => {
      const files = [...(target.files ?? [])]
      target.value = '' // the same file may be chosen again
      if (files.length) onFiles(files)
    }}
  />
)
