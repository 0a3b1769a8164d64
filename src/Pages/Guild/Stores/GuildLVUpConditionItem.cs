using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>Something that the guild's next level takes.</summary>
public sealed class GuildLVUpConditionItem : Component
{
    public Label Text;
    public Sprite TextCheck;

    public void Show(string condition, bool isMet) =>
        (Text.Text, Text.Color, TextCheck.SpriteName) = (condition, isMet ? GuildLook.Plain : GuildLook.Lacking, isMet ? "HeroInfo_OkIcon" : "HeroInfo_NoIcon");
}
