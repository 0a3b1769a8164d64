using Hufu.Engine;
using Hufu.Game.Net;

namespace Hufu.Pages.Debug;

/// <summary>Shows the connection notice with a short and with a long text.</summary>
[Harness("notice", "the notice about the connection")]
public sealed class TestNetUI : WindowHarness
{
    private const string Long = """
        The courier left the capital before dawn with a sealed letter for the general at the northern pass. Snow had closed the short way over the ridge, so he took the river road, changed horses twice, and reached the second post station only when the lamps were being lit.

        There he learned that the bridge behind him had been swept away. Nobody would follow him now, and nobody could call him back. He slept for three hours with the letter under his head, paid for oats and hot soup, and rode on while the moon was still up.

        On the fourth day he saw the watchtowers. The general broke the seal, read the few lines, and laughed. The capital only wished to know whether the winter coats had arrived.
        """;

    protected override void Write(DebugWindow window)
    {
        if (window.Button("Show NetNotifyUI"))
            NetNotifyUI.Show("test content", static () => Log.Info("test content close"));
        if (window.Button("Show NetNotifyUI 2"))
            NetNotifyUI.Show(Long, static () => Log.Info("test 2 close"));
    }
}
