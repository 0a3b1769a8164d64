using Hufu.LocalServer;

namespace Hufu.Tests.Shared;

/// <summary>A game in its main screen, played by somebody who has ruled for long.</summary>
public sealed class PlayedRuler : PlayedGame
{
    public PlayedRuler()
    {
        Start(SampleNames.Ruler);
        Enter();
        UntilMainScreen();
    }
}
