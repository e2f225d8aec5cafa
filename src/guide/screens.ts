export { DialogPlot } from './plot';
export { DialogGuideInner, DialogGuidePlot } from './story';
