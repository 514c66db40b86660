namespace Ext.Kiln3D;

/// <summary>Base of components that hold things in an order.</summary>
public abstract class SequentialComponent : ManagedComponent;
