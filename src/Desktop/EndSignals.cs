using System.Runtime.InteropServices;
using Hufu.Engine;

namespace Hufu.Desktop;

/// <summary>
/// Ends the game in good order when the system or the terminal wants it to end, so that the whole realm is in its one file. Whoever asks
/// twice need not wait.
/// </summary>
internal sealed class EndSignals : IDisposable
{
    private readonly PosixSignalRegistration[] signals;
    private bool isEnding;

    public EndSignals() => signals = Array.ConvertAll([PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP], signal => PosixSignalRegistration.Create(signal, End));

    public void Dispose() => Array.ForEach(signals, static signal => signal.Dispose());

    private void End(PosixSignalContext signal)
    {
        signal.Cancel = !isEnding;
        isEnding = true;
        GameWindow.Close();
    }
}
