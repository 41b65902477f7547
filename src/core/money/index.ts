export { grossToNet, netToGross, round2, toGrosze, vatPercent } from './money'
