namespace Hufu.Game.Design;

/// <summary>The attributes of a hero record that formulas reckon with.</summary>
public interface IHeroAttributes
{
    int Strength { get; }

    int Leadership { get; }

    int Wisdom { get; }

    int Charm { get; }

    int Luck { get; }
}
