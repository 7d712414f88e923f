/** Average prices by month, of an estate and of the city. */
export const estatePrices = { month: [''], local: [0], all: [0] }
