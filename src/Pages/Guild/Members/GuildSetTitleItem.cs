using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>A post that can be assigned, and how many members can hold it.</summary>
public sealed class GuildSetTitleItem : Component
{
    public Sprite Mark;
    public Label Name;
    public Label Doc;
}
