#pragma once

// How Qt draws. It reads this when the application is made; what the user has set there stays.
void chooseGraphics();
