namespace Ostrel;

public sealed partial class Inventory
{
    private readonly Dictionary<string, IInventoryHookHandler> _hooks = [];

    /// <summary>The items whose hooks are at work. Hooks may name each other.</summary>
    private readonly HashSet<string> _running = [];

    public bool IsHook(string itemId) => GetHookHandler(itemId) is not null;

    public IInventoryHookHandler? GetHookHandler(string itemId)
    {
        RequireId(itemId);
        return _hooks.GetValueOrDefault(itemId);
    }

    /// <summary>Lets an item's hook grant something in its place. While it does, the item itself grants
    /// nothing.</summary>
    private bool MaybeApplyHook(string itemId)
    {
        if (GetHookHandler(itemId) is not { } hook)
        {
            return false;
        }
        if (_running.Add(itemId))
        {
            try
            {
                hook.Apply(this);
            }
            finally
            {
                _running.Remove(itemId);
            }
        }
        return true;
    }

    private void AddHooks(Config config) => _hooks.Clear();
}
