import { createContext, use } from 'react'

export interface BuiltPicture {
  src: string
  width: number
  height: number
}

/** What the build made of the files beside the pages; each is named as it lies below `src/public`. */
export interface BuiltFiles {
  /** the element that brings a sheet, or is it */
  style: (name: string) => string
  script: (name: string) => string
  picture: (name: string) => BuiltPicture | null
}

/** The document in the making. What a part of the page needs in the head it says while it is written. */
export interface Building {
  files: BuiltFiles
  head: string[]
  styles: Set<string>
  scripts: Set<string>
}

export const BuildingContext = createContext<Building | null>(null)

export function useBuilding(): Building {
  const building = use(BuildingContext)
  if (!building) throw new Error('Pages of the site are written by the build, not in a browser')
  return building
}
