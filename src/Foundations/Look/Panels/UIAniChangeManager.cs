namespace Veltrane.Game.Look;

/// <summary>Tells the state machines of a panel to enter or to exit.</summary>
public static class UIAniChangeManager
{
    public const string Parameter = "UIState";

    private const string ButtonMachine = "Button";

    public static void ChangeAniState(Node root, UIAniState uIAniState)
    {
        foreach (var animator in GetAllAniFromTrans(root))
        {
            if (animator.Machine.Name != ButtonMachine)
                animator.Set(Parameter, (int)uIAniState);
        }
    }

    public static List<Animator> GetAllAniFromTrans(Node root) => root.GetAllInChildren<Animator>();
}

/// <summary>The values of a panel's "UIState" parameter.</summary>
public enum UIAniState
{
    Enter = 1,
    Exit = 2,
}
