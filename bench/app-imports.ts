import { registerHooks } from 'node:module';

// The app's own imports have no file ending; Node wants one.
registerHooks({
  resolve: (name, context, next) =>
    next(
      /^\..*\/[\w-]+$/.test(name) && !context.parentURL?.includes('node_modules')
        ? `${name}.ts`
        : name,
      context,
    ),
});
