using Hufu.LocalServer;

namespace Hufu.Tests.Shared;

/// <summary>A game on its main screen, played by the sample ruler, who is an advanced player.</summary>
public sealed class PlayedRuler : PlayedGame
{
    public PlayedRuler()
    {
        Start(SampleNames.Ruler);
        Enter();
        UntilMainScreen();
    }
}
