/*
 * Runs the launcher with the options read, or exits with 2 if reading fails.
 */
using Hufu.Desktop;

return Options.TryRead(args, out var options) ? Launcher.Run(options) : 2;
