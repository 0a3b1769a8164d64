using Hufu.LocalServer;

namespace Hufu.Tests.Shared;

/// <summary>A running game that shows its main screen. It is signed in to the sample account "ruler", which belongs to an advanced player.</summary>
public sealed class PlayedRuler : PlayedGame
{
    public PlayedRuler()
    {
        Start(SampleNames.Ruler);
        Enter();
        UntilMainScreen();
    }
}
