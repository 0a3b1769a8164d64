using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>
/// Button that gives a post in the guild to a member. If only a limited number of members can have this post, the button shows how many have it and
/// how many can have it.
/// </summary>
public sealed class GuildSetTitleItem : Component
{
    public Sprite Mark;
    public Label Name;
    public Label Doc;
}
