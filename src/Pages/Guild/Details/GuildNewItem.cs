using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>A line of the guild's news.</summary>
public sealed class GuildNewItem : Component
{
    public Label Text;
    public Label DateLabel;
    public Label TimeLabel;
}
