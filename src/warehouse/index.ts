export { addStockProduct, fetchStockProducts, type StockProduct } from './stockProducts'
export { LineChoice } from './stock/picker/LineChoice'
export type { PickedLine } from './stock/picker/pickedLine'
export { WarehouseProductPicker } from './stock/picker/WarehouseProductPicker'
