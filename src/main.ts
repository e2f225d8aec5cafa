import { showPreview } from './app/preview';
import { stage } from './engine/stage';

await stage.start(document.body);
await showPreview();
