/*
 * Checks the helpers behind the picture: which stored value leads to a file of the employee's own,
 * how a new file is named and how a name is shortened.
 */
import { expect, test } from 'vitest'
import { avatarFile, avatarPath } from './avatarFile'
import { initialsOf } from './initials'

// The employee is iga throughout. In org/iga/1.jpg the second part is her id, so the file is hers;
// in org/ola/avatar-1.jpg it is not, which gives null.
test.each([
  ['employee-avatars/org/iga/avatar-1.jpg', { bucket: 'employee-avatars', path: 'org/iga/avatar-1.jpg' }],
  ['employee-documents/org/iga/avatar/1.jpg', { bucket: 'employee-documents', path: 'org/iga/avatar/1.jpg' }],
  [
    'https://files.example/storage/v1/object/sign/employee-avatars/org/iga/1.jpg?token=x',
    { bucket: 'employee-avatars', path: 'org/iga/1.jpg' },
  ],
  ['employee-avatars/org/ola/avatar-1.jpg', null],
  ['expense-documents/org/iga/invoice.pdf', null],
  ['https://pictures.example/iga.jpg', null],
  ['iga.jpg', null],
  [null, null],
])('the picture %s leaves with %o', (stored, file) => {
  expect(avatarFile(stored, 'iga')).toEqual(file)
})

test('a picture keeps the ending of the chosen file', () => {
  expect(avatarPath('org', 'iga', 'portret.PNG', 1)).toMatch(/^org\/iga\/avatar-\d+\.PNG$/)
  expect(avatarPath('org', 'iga', 'IMG_0012', 1)).toMatch(/\.jpg$/)
  // Nothing follows the dot, so no ending is found and jpg steps in.
  expect(avatarPath('org', 'iga', 'IMG.', 1)).toMatch(/\.jpg$/)
})

test.each([
  ['Anna Maria Wolska', 'AW'],
  [' iga ', 'IG'],
  [null, ''],
])('%s is %s for short', (name, initials) => {
  expect(initialsOf(name)).toBe(initials)
})
