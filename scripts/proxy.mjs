// What the development server passes on to the local service.
const target = `http://127.0.0.1:${process.env['SERVICE_PORT']}`;

export default {
  '/webservices': { target },
  '/api': { target },
  '/simulate': { target },
  '/functions': { target },
  '/signalr': { target, ws: true },
};
