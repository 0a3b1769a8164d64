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
            Load(wanted);
    }

    private void Load(int heroClass)
    {
        isDue = false;
        ResourceManager.getHeroPaintByClassAsync(heroClass, painting =>
        {
            if (wanted == heroClass && !IsDestroyed)
                Texture = painting;
        });
    }
}
