using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>A post that can be assigned, with the number of its seats.</summary>
public sealed class GuildSetTitleItem : Component
{
    public Sprite Mark;
    public Label Name;
    public Label Doc;
}
