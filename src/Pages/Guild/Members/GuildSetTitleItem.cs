using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>A post that can be given, with its seats.</summary>
public sealed class GuildSetTitleItem : Component
{
    public Sprite Mark;
    public Label Name;
    public Label Doc;
}
