namespace Hufu.Game.Design;

/// <summary>The attributes of a hero that formulas use.</summary>
public interface IHeroAttributes
{
    int Strength { get; }

    int Leadership { get; }

    int Wisdom { get; }

    int Charm { get; }

    int Luck { get; }
}
