using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>Button that gives a post in the guild to a member. Shows how many members have this post, and how many can have it.</summary>
public sealed class GuildSetTitleItem : Component
{
    public Sprite Mark;
    public Label Name;
    public Label Doc;
}
