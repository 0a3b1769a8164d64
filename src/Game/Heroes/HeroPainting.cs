using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Heroes;

/// <summary>The painting of a hero class. It is loaded beside the game, and only once the picture can be seen.</summary>
public sealed class HeroPainting : Image
{
    private int wanted;
    private bool isDue;

    public void Show(int heroClass)
    {
        wanted = heroClass;
        Texture = ResourceManager.HeroPaintAtHand(heroClass);
        isDue = Texture == null;
        if (isDue && IsRunning)
            Load(heroClass);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (isDue)
            Show(wanted);
    }

    /// <summary>A page that has closed doesn't keep large pictures.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        if (wanted > 0)
            (Texture, isDue) = (null, true);
    }

    private void Load(int heroClass)
    {
        isDue = false;
        ResourceManager.getHeroPaintByClassAsync(heroClass, painting =>
        {
            if (wanted == heroClass && !isDue && !IsDestroyed)
                Texture = painting;
        });
    }
}
