using Tumbrix.Core;
using Tumbrix.Engine;

return App.Run(args, GameStart.Run, firstPicture: "pictures/hero");
