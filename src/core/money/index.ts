export { grossToNet, netToGross, round2, roundBothWays, toGrosze, vatPercent } from './money'
