// Starts the demo merchant with the built app, and tells in words when its port is taken.
try {
  await import('../demo-merchant/main.ts');
} catch (error) {
  const { code, port } = error as NodeJS.ErrnoException & { port?: number };
  if (code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is taken. Stop what runs there, or: npm start -- --port 8200`);
  process.exitCode = 1;
}
