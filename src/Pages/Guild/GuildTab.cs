namespace Hufu.Pages.Guild;

/// <summary>Base class for the pages inside the frame of the player's guild. The frame handles the back key.</summary>
public abstract class GuildTab : GuildPage
{
    public sealed override bool tryBack() => false;
}
