namespace Hufu.Pages.Guild;

/// <summary>A page that stands within the frame of the player's guild. The back key is for the frame.</summary>
public abstract class GuildTab : GuildPage
{
    public sealed override bool tryBack() => false;
}
