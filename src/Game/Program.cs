/*
 * Hands the arguments and the game's start routine to App.Run, whose result becomes the exit code.
 */
using Tumbrix.Shell;

return App.Run(args, GameStart.Run, firstPicture: "pictures/hero");
