using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Heroes;

/// <summary>The painting of a hero class. It is unpacked beside the game, and only once the picture can be seen.</summary>
public sealed class HeroPainting : Image
{
    /// <summary>Kept, since a list that scrolls asks for a painting with each line.</summary>
    private readonly Action<Texture?> take;

    private int wanted;

    public HeroPainting() => take = painting => Texture = painting;

    public void Show(int heroClass)
    {
        wanted = heroClass;
        if (IsRunning)
            ResourceManager.getHeroPaintByClassAsync(heroClass, take);
    }

    /// <summary>He comes next, and must not find an empty frame.</summary>
    public void Expect(int heroClass) => ResourceManager.getHeroPaintByClassAsync(heroClass, painting =>
    {
        if (painting != null)
            Expect(painting);
    });

    protected override void OnEnable()
    {
        base.OnEnable();
        if (wanted > 0)
            Show(wanted);
    }

    /// <summary>A page that has closed doesn't keep large pictures.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        if (wanted > 0)
            Texture = null;
    }
}
