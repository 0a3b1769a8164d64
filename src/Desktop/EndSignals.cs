using System.Runtime.InteropServices;
using Hufu.Engine;

namespace Hufu.Desktop;

/// <summary>
/// Closes the game properly when the system or the terminal asks it to end, so that the local servers can save everything. A second request ends it
/// at once.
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
