using Tumbrix.Engine;

return App.Run(args, () => { });
