namespace Hufu.Pages.Main;

/// <summary>A small page beside the main screen that is all one piece.</summary>
public abstract class SidePage<TPart> : FollowingPage
    where TPart : MainPart
{
    public TPart Content;

    protected override void Follow() => Content.Follow();

    protected override void Leave() => Content.Leave();
}
