using Tumbrix.Core;

return App.Run(args, GameStart.Run, firstPicture: "pictures/hero");
