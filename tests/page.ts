/** Resources lie beside the client's page; the page of the tests is elsewhere. */
const base = document.createElement('base');
base.href = '/';
document.head.prepend(base);
